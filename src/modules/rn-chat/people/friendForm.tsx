// The common parts of the two forms about a friend: the page, its fields and the friend's permissions.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { FixedTitle } from '@/components/fields/FieldTitle';
import { FormField } from '@/components/fields/FormField';
import { FormScroll } from '@/components/form/FormScroll';
import type { InputProps } from '@/components/fields/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { ToggleRow } from '@/components/rows/ToggleRow';
import { Touch } from '@/components/Touch';

interface PageProps {
  title: string;
  button: string;
  navigation: WayBack;
  onSubmit(): void;
  /** Loads the friend's record. The fields are shown when it has loaded. */
  load(): Promise<unknown>;
  children: ReactNode;
}

export const FriendForm = ({ title, button, navigation, onSubmit, ...props }: PageProps) => (
  <View style={styles.page}>
    <HeaderBar theme="transparent" centerTitle={title} navigation={navigation} />
    {props.children ? (
      <FormScroll
        contentContainerStyle={styles.boxes}
        onSubmit={onSubmit}
        footer={<MainButton title={button} style={styles.button} onPress={onSubmit} />}
      >
        {props.children}
      </FormScroll>
    ) : (
      <FirstLoad load={props.load} />
    )}
  </View>
);

export const FriendField = ({ title, input, ...props }: InputProps & { title: string }) => (
  <FormField
    label={title}
    title={title}
    underline={false}
    input={{ container: styles.field, ...input }}
    {...props}
  />
);

export interface Permissions {
  /** 0: chat and posts; 1: chat only. */
  auth_index: number;
  /** The friend doesn't see the user's posts. */
  no_see_me: boolean;
  /** The user doesn't see the friend's posts. */
  no_see_you: boolean;
}

/** Fields for the server. Every request needs all three, even if the friend may only chat. */
export const permissionFields = ({ auth_index, no_see_me, no_see_you }: Permissions) => ({
  is_only_chat: auth_index,
  no_see_me: Number(no_see_me),
  no_see_you: Number(no_see_you),
});

interface BoxesProps extends Permissions {
  onChange(change: Partial<Permissions>): void;
}

export const PermissionBoxes = ({ auth_index, no_see_me, no_see_you, onChange }: BoxesProps) => (
  <>
    <Box title="设置朋友权限">
      {['聊天、朋友圈等', '仅聊天'].map((label, index) => (
        <Touch
          key={label}
          accessibilityRole="radio"
          aria-checked={index === auth_index}
          onPress={() => onChange({ auth_index: index })}
          isRow
          style={styles.choice}
        >
          <Text style={styles.label}>{label}</Text>
          {index === auth_index && <Icon name="icon-df-success2" size={20} color="#27BA40" />}
        </Touch>
      ))}
    </Box>
    {auth_index === 0 && (
      <Box title="朋友圈和状态">
        <ToggleRow
          label="不让TA看"
          value={no_see_me}
          style={styles.toggle}
          onChange={(isOn) => onChange({ no_see_me: isOn })}
        />
        <ToggleRow
          label="不看TA"
          value={no_see_you}
          style={styles.toggle}
          onChange={(isOn) => onChange({ no_see_you: isOn })}
        />
      </Box>
    )}
  </>
);

const Box = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <FixedTitle title={title} indent={space.edge} />
    <View style={styles.box}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  boxes: { gap: 20, padding: space.edge },
  button: { marginHorizontal: space.edge, marginVertical: space.apart },
  field: { paddingHorizontal: space.edge, borderRadius: 10, backgroundColor: tint.panel },
  box: { borderRadius: 10, overflow: 'hidden', backgroundColor: tint.panel },
  choice: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  label: { fontSize: 15, color: tint.ink },
  toggle: { backgroundColor: tint.panel },
});
