// A delivery address in the list, with its buttons.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

import { type DeliveryAddress, isDefault } from './address';

interface Props {
  item: DeliveryAddress;
  /** Chooses the address; undefined if the list is not open for choosing. */
  onPress?(): void;
  onDefault(): void;
  onDelete(): void;
  onEdit(): void;
}

export const AddressRow = ({ item, onPress, onDefault, onDelete, onEdit }: Props) => (
  // Screen readers use the inner button, which contains only the texts.
  <Touch holdsButtons style={styles.card} onPress={onPress}>
    <Touch style={styles.texts} onPress={onPress}>
      <View style={styles.person}>
        <Text numberOfLines={1} style={styles.name}>
          {item.name}
        </Text>
        <Text style={styles.mobile}>{item.mobile}</Text>
      </View>
      <Text style={styles.address}>
        {[item.province, item.city, item.area, item.address].filter(Boolean).join(' ')}
      </Text>
    </Touch>
    <View style={styles.bottom}>
      <DefaultMark isOn={isDefault(item)} onPress={onDefault} />
      <TextButton title="删除" onPress={onDelete} />
      <TextButton title="编辑" onPress={onEdit} />
    </View>
  </Touch>
);

const DefaultMark = ({ isOn, onPress }: { isOn: boolean; onPress(): void }) => (
  <Touch
    accessibilityRole="radio"
    aria-checked={isOn}
    disabled={isOn}
    hitSlop={space.near}
    style={styles.mark}
    onPress={onPress}
  >
    <Icon name="icon-df-diy-checked" size={18} color={isOn ? ['', goodsTint.red] : 'transparent'} />
    <Text style={[styles.action, isOn && styles.chosen]}>默认地址</Text>
  </Touch>
);

const TextButton = ({ title, onPress }: { title: string; onPress(): void }) => (
  <Touch hitSlop={space.near} onPress={onPress}>
    <Text style={styles.action}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  card: {
    gap: space.near,
    marginTop: space.apart,
    marginHorizontal: space.apart,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  texts: { gap: space.near },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '600', color: tint.ink },
  mobile: { fontSize: 15, color: tint.ink },
  address: { fontSize: 14, lineHeight: 20, color: tint.soft },
  bottom: {
    flexDirection: 'row',
    gap: 20,
    paddingTop: space.apart,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
  },
  mark: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  action: { fontSize: 14, color: tint.soft },
  chosen: { color: goodsTint.red },
});
