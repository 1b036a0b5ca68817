// The first members of a group, with buttons for adding and removing members.
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import { MenuRow } from '@/components/rows/MenuRow';

import type { GroupRecord } from './group';
import { ButtonTile, MemberTile, useTileSide } from './MemberTile';

interface Props {
  members: GroupRecord['persion_array'];
  canAdd: boolean;
  canRemove: boolean;
  onMember(user_id: string): void;
  /** `add` true opens the page for adding members, false the page for removing them. */
  onManage(add: boolean): void;
  onMore(): void;
}

/** Four rows, including the buttons. */
const TILES = 20;

export function MemberGrid({ members, canAdd, canRemove, onMember, onManage, onMore }: Props) {
  const side = useTileSide();
  const shown = members.slice(0, TILES - Number(canAdd) - Number(canRemove));
  return (
    <>
      <View style={styles.grid}>
        {shown.map(({ s_uid, s_face, s_name }) => (
          <MemberTile
            key={s_uid}
            name={s_name}
            picture={s_face}
            side={side}
            onPress={() => onMember(s_uid)}
          />
        ))}
        {canAdd && (
          <ButtonTile name="添加成员" icon="icon-add1" side={side} onPress={() => onManage(true)} />
        )}
        {canRemove && (
          <ButtonTile name="移除成员" icon="icon-sub" side={side} onPress={() => onManage(false)} />
        )}
      </View>
      {members.length > shown.length && <MenuRow label="查看更多群成员" onPress={onMore} />}
    </>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: space.tight,
    paddingVertical: space.apart,
    backgroundColor: tint.white,
  },
});
