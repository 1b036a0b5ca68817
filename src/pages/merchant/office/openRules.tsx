// Shows rules on a card over the page.
import { PopRuleView } from './PopRuleView';
import { overlay } from '@/platform/overlay/layers';

export function openRules(title: string, content: string) {
  const card = overlay.show({
    kind: 'popup',
    backdropOpacity: 0.6,
    content: <PopRuleView title={title} content={content} close={() => card.close()} />,
  });
}
