// The app's text field, for forms and for searches.
import { isValidElement, type ReactElement, type ReactNode, type Ref } from 'react';
import {
  Animated,
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { noteSelection } from '@/platform/keyboard/typedOver';
import { useTextHeight } from '@/platform/layout/useTextHeight';
import { isIos } from '@/platform/system/device';

import { WidgetPalette } from '../WidgetPalette';
import { BUTTON_WIDTH, FieldButtons, type FieldButtonSettings } from './FieldButtons';
import { type FieldTitleRecord, FixedTitle, FloatingTitle, titleText } from './FieldTitle';
import type { ReplaceRule, ValidateRule } from './textRules';
import { useField } from './useField';

type ValueListener = (value: string, isValid: boolean) => unknown;
export type DelayedListener = ValueListener | { callback: ValueListener; wait?: number };

interface UnderlineSettings {
  active?: string;
  inactive?: string;
  error?: string;
  width?: number;
  /** A line all around the field. */
  full?: boolean;
}

export interface InputProps {
  ref?: Ref<InputHandle>;
  /** A text, or its key in the language pack. */
  placeholder?: string;
  placeholderTextColor?: string;
  /** Renders the placeholder as a separate text, which can have a style. */
  virtual?: boolean | { color?: string; style?: StyleProp<TextStyle>; wrap?: StyleProp<ViewStyle> };
  /** Shown above the field; with `animate`, inside the empty field until the user enters it. */
  title?: string | ReactElement | FieldTitleRecord | null;
  defaultValue?: string;
  autoFocus?: boolean;
  /** The type of the keyboard. */
  type?: KeyboardTypeOptions;
  password?: boolean;
  maxLength?: number;
  allowClear?: boolean;
  /** Adds a button that shows or hides the password. */
  allowPassToggle?: boolean;
  button?: FieldButtonSettings;
  underline?: boolean | UnderlineSettings;
  errorColor?: string;
  /** Replaces the message of a failed rule. */
  msg?:
    | string
    | ReactElement
    | { label?: string; style?: StyleProp<TextStyle>; wrap?: StyleProp<ViewStyle> };
  validate?: ValidateRule;
  replace?: ReplaceRule;
  /** Called after each change, also by `setValue`, and after each blur. */
  getValue?: ValueListener;
  /** Called only when the user types. */
  onChangeText?: (value: string | number) => unknown;
  onFocus?: () => unknown;
  onBlur?: () => unknown;
  onCleanValue?: () => unknown;
  /** Like `getValue`, but called only when the user pauses. The listener of the first render is used. */
  debounce?: DelayedListener;
  throttle?: DelayedListener;
  addonPrefix?: ReactNode;
  addonSuffix?: ReactNode;
  addonPrefixStyle?: StyleProp<ViewStyle>;
  addonSuffixStyle?: StyleProp<ViewStyle>;
  /** Further props of the text input; `multiline` gives the field several lines. */
  inputProps?: TextInputProps;
  input?: {
    style?: StyleProp<TextStyle>;
    /** The row with the underline. */
    container?: StyleProp<ViewStyle>;
    /** The part of the row between `addonPrefix` and `addonSuffix`. */
    wrap?: StyleProp<ViewStyle>;
    view?: StyleProp<ViewStyle>;
    /** True centres the text of a field with several lines. */
    height?: number | boolean;
  };
  inputStyle?: StyleProp<TextStyle>;
  inputRef?: (input: TextInput | null) => void;
  style?: StyleProp<ViewStyle>;
}

export interface InputHandle {
  setValue(text: string | number): void;
  focus(): void;
  blur(): void;
  /** Shows or hides an error that the field's rules can't find, such as a refusal of the server. */
  setError(hasError: boolean, message?: string): void;
}

const colors = WidgetPalette.Input;
const DIGIT_KEYBOARDS = ['number-pad', 'numeric', 'decimal-pad'];

export function Input(props: InputProps) {
  const { title, virtual, inputProps, input, errorColor = colors.errorColor } = props;
  const field = useField(props);
  const floating = isRecord(title) && title.animate ? title : null;
  const isMultiline = inputProps?.multiline === true;
  const keyboard = keyboardOf(props, isMultiline);
  const canClear = props.allowClear !== false && !isMultiline;
  const canReveal = props.password === true && props.allowPassToggle !== false && !isMultiline;
  const buttonSpace = (Number(canClear) + Number(canReveal)) * BUTTON_WIDTH;
  const placeholder = GOD.fn.lang(props.placeholder);
  const hasOwnPlaceholder = Boolean(virtual || floating);
  const titleColor = field.hasError ? errorColor : undefined;
  const textSpace = spaceOf(input?.style);
  useTextHeight(field.nativeInput, [props.inputStyle, input?.style]);
  return (
    <View style={[styles.outer, props.style]}>
      {Boolean(title) && !floating && (
        <FixedTitle
          title={title!}
          indent={textSpace.left + spaceOf(input?.container).left}
          errorColor={titleColor}
        />
      )}
      <View style={[styles.row, underlineOf(props, field), input?.container]}>
        {isValidElement(props.addonPrefix) && (
          <View style={[styles.addon, props.addonPrefixStyle]}>{props.addonPrefix}</View>
        )}
        <View style={[styles.area, { paddingRight: buttonSpace }, input?.wrap]}>
          <View style={input?.view}>
            <TextInput
              accessibilityLabel={titleText(title) || placeholder || undefined}
              placeholderTextColor={props.placeholderTextColor ?? colors.placeholderTextColor}
              // All passwords of the app are payment passwords: the phone or browser must not store them.
              autoComplete={props.password ? 'off' : undefined}
              {...inputProps}
              ref={field.nativeInput}
              autoCapitalize="none"
              secureTextEntry={field.isSecure}
              // An iPhone would count the letters of an unfinished word. There `useField` limits the text.
              maxLength={isIos && keyboard === 'default' ? undefined : props.maxLength}
              keyboardType={keyboard}
              placeholder={hasOwnPlaceholder ? '' : placeholder}
              value={field.shown}
              onChangeText={field.type}
              onSelectionChange={noteSelection}
              onFocus={field.enter}
              onBlur={field.leave}
              style={[
                styles.input,
                isMultiline && multilineHeight(input?.height),
                typeof input?.height === 'number' && input.height > 0 && { height: input.height },
                // Browsers support `textAlign` only as a style.
                { textAlign: inputProps?.textAlign },
                props.inputStyle,
                input?.style,
              ]}
            />
          </View>
          {hasOwnPlaceholder && placeholder !== '' && field.value === '' && (
            <OwnPlaceholder
              {...(isRecord(virtual) ? virtual : {})}
              text={placeholder}
              fallbackColor={props.placeholderTextColor ?? colors.VirtualColor}
              space={textSpace}
              end={buttonSpace}
              isMultiline={isMultiline}
              align={inputProps?.textAlign}
              rise={floating ? field.rise : undefined}
            />
          )}
          {floating && (
            <FloatingTitle
              title={floating}
              rise={field.rise}
              indent={textSpace.left}
              top={isMultiline ? textSpace.top : undefined}
              end={buttonSpace}
              errorColor={titleColor}
            />
          )}
          {buttonSpace > 0 && (
            <FieldButtons
              settings={props.button}
              canClear={canClear}
              isClearShown={field.isFocused && field.value !== ''}
              onClear={field.clear}
              canReveal={canReveal}
              isHidden={field.isSecure}
              onReveal={field.toggleSecure}
            />
          )}
        </View>
        {isValidElement(props.addonSuffix) && (
          <View style={[styles.addon, props.addonSuffixStyle]}>{props.addonSuffix}</View>
        )}
      </View>
      {field.hasError && field.message !== '' && (
        <ErrorLine msg={props.msg} message={field.message} color={errorColor} />
      )}
    </View>
  );
}

const isRecord = <Value,>(value: Value): value is Exclude<Extract<Value, object>, ReactElement> =>
  typeof value === 'object' && value !== null && !isValidElement(value);

/** Returns the left and upper padding of a style. */
function spaceOf(style: StyleProp<TextStyle | ViewStyle>) {
  const {
    padding,
    paddingHorizontal = padding,
    paddingVertical = padding,
    paddingLeft = paddingHorizontal,
    paddingTop = paddingVertical,
  } = StyleSheet.flatten(style) ?? {};
  return {
    left: typeof paddingLeft === 'number' ? paddingLeft : 0,
    top: typeof paddingTop === 'number' ? paddingTop : 0,
  };
}

function keyboardOf({ type = 'default', password }: InputProps, isMultiline: boolean) {
  const isPlain = isMultiline || (password && !DIGIT_KEYBOARDS.includes(type));
  return isPlain ? 'default' : type;
}

function multilineHeight(height: number | boolean | undefined): TextStyle {
  if (height === true) return { textAlignVertical: 'center' };
  return { textAlignVertical: 'top', minHeight: height ? undefined : MULTILINE_HEIGHT };
}

function underlineOf({ underline, errorColor }: InputProps, field: ReturnType<typeof useField>) {
  if (!underline) return null;
  const { active, inactive, error, width, full }: UnderlineSettings =
    underline === true ? {} : underline;
  const restingColor = field.isFocused
    ? (active ?? colors.UnderlineActive)
    : (inactive ?? colors.UnderlineInactive);
  const color = field.hasError ? (error ?? errorColor ?? colors.errorColor) : restingColor;
  const line = width ?? 1.5 * StyleSheet.hairlineWidth;
  return full
    ? { borderWidth: line, borderColor: color }
    : { borderBottomWidth: line, borderBottomColor: color };
}

interface OwnPlaceholderProps {
  text: string;
  color?: string;
  fallbackColor: string;
  style?: StyleProp<TextStyle>;
  wrap?: StyleProp<ViewStyle>;
  space: { left: number; top: number };
  /** The width of the buttons at the end of the field. */
  end: number;
  isMultiline: boolean;
  align?: TextStyle['textAlign'];
  /** The placeholder appears while the title moves up. */
  rise?: Animated.Value;
}

function OwnPlaceholder(props: OwnPlaceholderProps) {
  const { text, color, fallbackColor, style, wrap, space, end, isMultiline, align, rise } = props;
  const opacity = rise?.interpolate({
    inputRange: [0.6, 1],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  return (
    <Animated.View
      style={[
        styles.cover,
        isMultiline && { justifyContent: 'flex-start', paddingTop: space.top },
        { right: end, paddingLeft: space.left, opacity: opacity ?? 1 },
        wrap,
      ]}
    >
      <Text
        numberOfLines={isMultiline ? undefined : 1}
        style={[styles.ownPlaceholder, { color: color ?? fallbackColor, textAlign: align }, style]}
      >
        {text}
      </Text>
    </Animated.View>
  );
}

interface ErrorLineProps {
  msg: InputProps['msg'];
  message: string;
  color: string;
}

function ErrorLine({ msg, message, color }: ErrorLineProps) {
  const { label, style, wrap } = isRecord(msg) ? msg : { label: msg as string | undefined };
  return (
    <View style={[styles.errorLine, wrap]}>
      {isValidElement(msg) ? (
        msg
      ) : (
        <Text numberOfLines={1} style={[styles.error, { color }, style]}>
          {GOD.fn.lang(label || message)}
        </Text>
      )}
    </View>
  );
}

const MULTILINE_HEIGHT = 85;
const ERROR_HEIGHT = 22;

const styles = StyleSheet.create({
  outer: { width: '100%', justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  addon: { alignItems: 'center', justifyContent: 'center' },
  area: { flex: 1, justifyContent: 'center' },
  input: {
    width: '100%',
    minHeight: 45,
    padding: 0,
    // Hides the frame that browsers show around the focused field.
    outlineStyle: 'solid',
    outlineWidth: 0,
    // Without this style browsers cut a long text in the middle of a character.
    textOverflow: 'ellipsis',
    fontSize: 15,
    color: colors.inputColor,
  } as TextStyle,
  cover: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
  ownPlaceholder: { fontSize: 15 },
  errorLine: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -ERROR_HEIGHT,
    height: ERROR_HEIGHT,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  error: { fontSize: 13 },
});
