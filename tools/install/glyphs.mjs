// Copies the glyphs that the app uses from the glyph library, since importing the library would add all 7000 to the app.
import { createRequire } from 'node:module';
import { writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

/** The app's name of each icon, and the library's name. */
const GlyphIcons = {
  'icon--leidatu': 'Radar',
  'icon-add3': 'PlusCircleOutline',
  'icon-audio': 'MicrophoneOutline',
  'icon-blacklist': 'AccountCancelOutline',
  'icon-calc1': 'CalculatorVariantOutline',
  'icon-camera-full': 'Camera',
  'icon-camera5': 'CameraOutline',
  'icon-Chats': 'ForumOutline',
  'icon-circle1': 'AccountCircleOutline',
  'icon-Close': 'CloseCircle',
  'icon-close2': 'CloseCircleOutline',
  'icon-comment': 'MessageProcessingOutline',
  'icon-customer_service': 'Headset',
  'icon-destroy': 'TrashCanOutline',
  'icon-dizhi': 'MapMarkerOutline',
  'icon-download_2': 'TrayArrowDown',
  'icon-empty': 'InboxOutline',
  'icon-exp': 'TruckOutline',
  'icon-f-about': 'InformationOutline',
  'icon-f-vip': 'Crown',
  'icon-friends1': 'AccountPlusOutline',
  'icon-full': 'Fullscreen',
  'icon-full-exit': 'FullscreenExit',
  'icon-gold': 'Medal',
  'icon-gouwuche': 'CartOutline',
  'icon-heart': 'HeartOutline',
  'icon-hee': 'EmoticonHappyOutline',
  'icon-home1': 'HomeOutline',
  'icon-homes5': 'StorefrontOutline',
  'icon-hot': 'Fire',
  'icon-kabao': 'WalletOutline',
  'icon-kefu1': 'Headset',
  'icon-keys3': 'KeyboardOutline',
  'icon-like': 'Heart',
  'icon-lishijilu': 'ClipboardTextClockOutline',
  'icon-local3': 'MapMarker',
  'icon-maikefeng1': 'Microphone',
  'icon-man': 'GenderMale',
  'icon-message1': 'MessageTextOutline',
  'icon-moreandroid': 'DotsVertical',
  'icon-mute3': 'BellOffOutline',
  'icon-notice': 'CommentTextOutline',
  'icon-notice2': 'BullhornOutline',
  'icon-picture': 'ImageOutline',
  'icon-play': 'PlayCircle',
  'icon-qrcode': 'Qrcode',
  'icon-quanbufenlei': 'ViewGridOutline',
  'icon-ranglizhushi': 'HandCoinOutline',
  'icon-Receivingaddress': 'MapMarkerAccountOutline',
  'icon-record': 'ClipboardTextOutline',
  'icon-rectangle': 'CropLandscape',
  'icon-rectangle2': 'CropPortrait',
  'icon-refresh1': 'Refresh',
  'icon-refresh3': 'Refresh',
  'icon-rili1': 'CalendarCheckOutline',
  'icon-scan2': 'LineScan',
  'icon-search': 'Magnify',
  'icon-select-no': 'CircleOutline',
  'icon-seletNo': 'CircleOutline',
  'icon-send': 'Send',
  'icon-setting': 'CogOutline',
  'icon-setting1': 'CogOutline',
  'icon-setting2': 'ShieldLockOutline',
  'icon-shanchu': 'TrashCanOutline',
  'icon-shangchuan': 'CloudUploadOutline',
  'icon-shenfen': 'CardAccountDetailsOutline',
  'icon-shipin1': 'PlayBoxOutline',
  'icon-shouji': 'Cellphone',
  'icon-shouye': 'HomeVariantOutline',
  'icon-square': 'CropSquare',
  'icon-t-deit': 'AccountEditOutline',
  'icon-tijiaochenggong': 'CheckCircle',
  'icon-time1': 'ClockOutline',
  'icon-tongzhi': 'BellOutline',
  'icon-tree-huhao': 'HomeLightningBoltOutline',
  'icon-tuandui': 'AccountGroupOutline',
  'icon-user-check3': 'AccountCheckOutline',
  'icon-user4': 'AccountMultipleOutline',
  'icon-verify': 'ShieldCheckOutline',
  'icon-video': 'VideoOutline',
  'icon-video1': 'VideoPlusOutline',
  'icon-weizhiicon': 'MapMarkerOutline',
  'icon-wenhao1': 'HelpCircleOutline',
  'icon-woman': 'GenderFemale',
  'icon-world': 'Web',
  'icon-xinghao': 'Asterisk',
  'icon-yinhangka': 'CreditCardOutline',
  'icon-zan': 'ThumbUpOutline',
  'icon-zan-full': 'ThumbUp',
};

const DfIcons = {
  'icon-df-arrow': 'ArrowTopRight',
  'icon-df-backspace': 'BackspaceOutline',
  'icon-df-circle': 'CircleOutline',
  'icon-df-close6': 'CloseCircle',
  'icon-df-collect': 'Star',
  'icon-df-copy': 'ContentCopy',
  'icon-df-copy1': 'ContentCopy',
  'icon-df-copy2': 'ContentCopy',
  'icon-df-copy3': 'ContentCopy',
  'icon-df-curve': 'Gesture',
  'icon-df-destroy': 'TrashCanOutline',
  'icon-df-dot3': 'DotsHorizontal',
  'icon-df-download1': 'TrayArrowDown',
  'icon-df-hide2': 'EyeOffOutline',
  'icon-df-location': 'CrosshairsGps',
  'icon-df-pause': 'PauseCircleOutline',
  'icon-df-picture': 'ImageOutline',
  'icon-df-play': 'PlayCircleOutline',
  'icon-df-refresh': 'Refresh',
  'icon-df-scan': 'LineScan',
  'icon-df-search': 'Magnify',
  'icon-df-share1': 'NavigationVariantOutline',
  'icon-df-show2': 'EyeOutline',
  'icon-df-square': 'SquareOutline',
  'icon-df-success': 'CheckCircle',
  'icon-df-warning': 'AlertCircle',
};

/** The icons of messages, which are needed before the first screen. */
const FrameIcons = {
  'icon-df-close': 'CloseCircleOutline',
  'icon-df-info2': 'InformationOutline',
  'icon-df-success4': 'CheckCircleOutline',
  'icon-df-warning3': 'AlertCircleOutline',
};

/** The icons of the chat, which are loaded with the chat's code. */
const ChatIcons = {
  'icon-chat-diy-user': 'Account',
  'icon-chat-diy-more': 'DotsVertical',
  'icon-chat-diy-more2': 'DotsHorizontal',
  'icon-chat-diy-camera': 'Camera',
  'icon-chat-diy-add': 'PlusCircleOutline',
  'icon-chat-diy-emoji': 'EmoticonHappyOutline',
  'icon-chat-diy-warning': 'AlertCircle',
  'icon-chat-diy-video': 'Video',
  'icon-chat-diy-transfer': 'SwapHorizontalCircleOutline',
  'icon-chat-diy-audio': 'Phone',
  'icon-chat-diy-local': 'MapMarker',
  'icon-chat-diy-files': 'Folder',
  'icon-chat-diy-loud-disable': 'VolumeOff',
  'icon-chat-diy-loud-enable': 'VolumeHigh',
  'icon-chat-diy-mic-disable': 'MicrophoneOff',
  'icon-chat-diy-mic-enable': 'Microphone',
  'icon-chat-diy-camera-switch': 'CameraFlip',
  'icon-chat-pack-back': 'CashRefund',
  'icon-chat-pack-time': 'ClockOutline',
};

/** Icons of the chat that get another view box than the library's. */
const ChatShapes = { bell: 'BellOff', image: 'Image', phone: 'Phone', shrink: 'ArrowCollapse' };

const library = createRequire(import.meta.url)('@mdi/js');

function pathOf([name, glyph]) {
  const path = library[`mdi${glyph}`];
  if (!path) throw new Error(`${name}: the library has no ${glyph}`);
  return `  '${name}': '${path}',\n`;
}

const record = (name, table) =>
  `export const ${name}: Record<string, string> = {\n${Object.entries(table).map(pathOf).join('')}};\n`;

const write = (file, ...records) =>
  writeFileSync(
    resolve(import.meta.dirname, '../../src/components/icon', file),
    `// Written by tools/install/glyphs.mjs.\n${records.join('')}`,
  );

write('plainGlyphs.ts', record('plainGlyphs', GlyphIcons), record('plainDfGlyphs', DfIcons));
write('frameGlyphs.ts', record('frameGlyphs', FrameIcons));
write(
  '../../modules/rn-chat/icons/chatGlyphs.ts',
  record('chatGlyphs', ChatIcons),
  record('chatShapes', ChatShapes),
);
