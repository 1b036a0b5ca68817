import { read } from '@/utils/shape';

import { choiceIn, planOffer } from './plan';

const offerOf = (plans: string, cards: string) =>
  read(
    {
      memberTypeArray: [...plans].map((money_code) => ({ money_code })),
      payTypeArray: [...cards].map((card_key) => ({ number: 'bank', card_key })),
    },
    planOffer,
  );

test.each([
  ['the page is opened with a plan', offerOf('abc', 'xy'), null, 1, 'b', 'x'],
  ['the page is opened with one that there is not', offerOf('abc', 'xy'), null, 9, undefined, 'x'],
  ['others have come before the chosen ones', offerOf('zabc', 'wxy'), ['c', 'y'], 1, 'c', 'y'],
  ['the chosen ones are gone', offerOf('ab', 'x'), ['c', 'y'], 1, 'a', 'x'],
  ['nothing is on offer', offerOf('', ''), ['c', 'y'], 0, undefined, undefined],
])('what is bought and how it is paid when %s', (_case, offer, chosen, entry, plan, card) => {
  const before = offerOf('abc', 'xy');
  const choice = {
    plan: before.memberTypeArray.find(({ money_code }) => money_code === chosen?.[0]),
    payRow: before.payTypeArray.find(({ card_key }) => card_key === chosen?.[1]),
  };
  const next = choiceIn(offer, choice, entry);
  expect([next.plan?.money_code, next.payRow?.card_key]).toEqual([plan, card]);
});
