// The form for a parcel's carrier and number. Both can be typed; the carrier can also be picked, the number scanned.
import type { RefObject } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { useEnterKey } from '@/components/fields/enterKey';
import { Input, type InputHandle } from '@/components/fields/Input';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { QRScanner } from '@/components/QRScanner';
import { MainButton } from '@/components/buttons/MainButton';
import { Touch } from '@/components/Touch';

import { ExpressPicker } from '../couriers/ExpressPicker';

export interface Parcel {
  exp_name: string;
  exp_number: string;
}

interface Props {
  /** The form writes the typed texts into this object. */
  parcel: Parcel;
  carrierField: RefObject<InputHandle | null>;
  numberField: RefObject<InputHandle | null>;
  onSubmit(): void;
}

export function ParcelForm({ parcel, carrierField, numberField, onSubmit }: Props) {
  const pickCarrier = () =>
    ExpressPicker.open(({ n }) => {
      if (n !== '') carrierField.current?.setValue(n);
    });
  const scanNumber = () =>
    QRScanner.open(
      (text) => {
        if (text !== '') numberField.current?.setValue(text);
      },
      { isBarCode: true },
    );
  return (
    <View style={styles.card}>
      <Row
        label="物流名称"
        field={carrierField}
        value={parcel.exp_name}
        icon="icon-exp"
        hint="选择物流公司"
        onType={(text) => {
          parcel.exp_name = text;
        }}
        onButton={pickCarrier}
      />
      <Row
        label="物流单号"
        field={numberField}
        value={parcel.exp_number}
        icon="icon-df-scan"
        hint="扫描物流单号"
        onType={(text) => {
          parcel.exp_number = text;
        }}
        onButton={scanNumber}
      />
      <MainButton title="立即发货" color={goodsTint.red} style={styles.send} onPress={onSubmit} />
    </View>
  );
}

interface RowProps {
  label: string;
  field: RefObject<InputHandle | null>;
  /** Initial text. */
  value: string;
  icon: string;
  /** Label of the button at the end of the row. */
  hint: string;
  onType(text: string): void;
  onButton(): void;
}

function Row({ label, field, value, icon, hint, onType, onButton }: RowProps) {
  const enterKey = useEnterKey();
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Input
        ref={field}
        type="email-address"
        allowClear={false}
        underline={false}
        placeholder={`请输入${label}`}
        defaultValue={value}
        getValue={onType}
        style={styles.field}
        input={{ style: styles.text }}
        inputRef={enterKey.inputRef}
        inputProps={enterKey.inputProps}
      />
      <Touch accessibilityLabel={hint} style={styles.button} onPress={onButton}>
        <Icon name={icon} size={22} color={tint.soft} />
      </Touch>
    </View>
  );
}

const ROW = 48;

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: space.edge,
    paddingBottom: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ROW,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  label: { fontSize: 15, color: tint.ink },
  field: { flex: 1, width: 'auto' },
  text: { minHeight: ROW - 4, paddingLeft: space.apart, fontSize: 15 },
  button: { height: ROW, justifyContent: 'center', paddingLeft: space.apart },
  send: { height: 44, marginTop: space.edge },
});
