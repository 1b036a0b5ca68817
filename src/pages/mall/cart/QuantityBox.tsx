// Shows the quantity of a product. A press opens a stepper to change it.
import { useRef, useState } from 'react';
import { StyleSheet, Text, type View } from 'react-native';

import { space, tint } from '@/app/look';
import { ofThisLogin } from '@/app/session/ownership';
import { Stepper } from '@/components/pickers/Stepper';
import { Touch } from '@/components/Touch';
import { overlay } from '@/platform/overlay/layers';

interface Props {
  sum: number;
  /** Called when the stepper has closed, even if the quantity is unchanged. */
  onChange(sum: number): void;
}

/** The stepper covers the lower edge of the box. */
const OVERLAP = 3;

export function QuantityBox({ sum, onChange }: Props) {
  const box = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const open = () =>
    box.current?.measureInWindow((x, y, width, height) => {
      if (!width) return;
      let chosen = sum;
      setOpen(true);
      overlay.show({
        kind: 'anchored',
        align: 'end',
        gap: 0,
        at: { x, y: y - OVERLAP, width, height },
        content: (
          <Stepper
            editable
            defaultValue={sum}
            min={1}
            max={999}
            style={styles.stepper}
            onChange={(next) => {
              chosen = next;
            }}
          />
        ),
        onHidden: ofThisLogin(() => {
          setOpen(false);
          onChange(chosen);
        }),
      });
    });
  return (
    <Touch
      ref={box}
      accessibilityLabel={`数量 ${sum}`}
      hitSlop={space.near}
      style={[styles.box, isOpen && styles.hidden]}
      onPress={open}
    >
      <Text style={styles.text}>x{sum}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  box: {
    minWidth: 34,
    alignItems: 'center',
    paddingHorizontal: space.near,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: tint.hint,
    borderRadius: 4,
  },
  hidden: { opacity: 0 },
  text: { fontSize: 13, lineHeight: 24, color: tint.ink },
  stepper: { backgroundColor: tint.white, boxShadow: '0 2px 12px rgba(0,0,0,.2)' },
});
