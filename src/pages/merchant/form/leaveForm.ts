import type { BeforeRemoveEvent, ScreenNavigation } from '@/app/screen';
import { confirmLeaving } from '@/components/screen/confirmLeaving';

/** Asks first when the form is no longer what it began as. */
export function leaveForm(
  event: BeforeRemoveEvent,
  navigation: ScreenNavigation,
  form: object,
  start: object,
) {
  if (JSON.stringify(form) === JSON.stringify(start)) return;
  confirmLeaving(event, navigation, '退出此次编辑？', { text: '退出', color: '#FF6049' });
}
