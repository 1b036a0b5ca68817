// The check mark of a row that the user can select.
import { tint } from '@/app/look';
import { Icon } from '@/components/icon';

export const ChosenMark = ({ isOn }: { isOn: boolean }) =>
  isOn ? (
    <Icon name="icon-success2" size={25} color={[GOD.Theme.start, tint.white]} />
  ) : (
    <Icon name="icon-seletNo" size={25} color="rgba(0,0,0,0.15)" />
  );
