// Electricity and phone bills, paid once or each month by a contract.
import type { billContractPage } from '../../src/pages/wallet/PrepaidRefillRecordAuto';
import type { billPage } from '../../src/pages/wallet/PrepaidRefillRecord';
import { type Actions, done, page, type Sent } from '../server/protocol';
import { billsOf, contractsOf, endContract, offerTo, readBill, signContract } from '../world/bills';
import { buy } from '../world/payments';

export const actions: Actions = {
  fee_online_init: ({ user, field }) => offerTo(user, field('mobile_type_id')),

  mobile_input_create(call) {
    const { title, price } = readBill(call);
    return buy(call, { title, price });
  },
  mobile_input_list: (call): Sent<typeof billPage> => ({
    inputListArray: page(billsOf(call.user), call),
  }),

  mobile_input_create_auto(call) {
    signContract(call);
    return done('签约成功');
  },
  mobile_input_auto_list: (call): Sent<typeof billContractPage> => ({
    inputListArray: page(contractsOf(call.user), call),
  }),
  mobile_input_delete({ user, field }) {
    endContract(user, field('number'));
    return done('解约成功');
  },
};
