// The built-in emojis in the order of the panel, as hexadecimal code points.
const SIGNS = `
  😀😃😄😁😆😅🤣😂🙂🙃😉😊😇🥰😍🤩😘😗😚😙😋😛😜🤪😝🤑🤗🤭🤫🤔🤐🤨😐😑😶😏😒🙄😬🤥😌😔😪🤤😴😷🤒🤕🤢🤮
  🤧🥵🥶🥴😵🤯🤠🥳😎🤓🧐😕😟🙁😮😯😲😳🥺😦😧😨😰😥😢😭😱😖😣😞😓😩😫🥱😤😡😠🤬😈👿💀💩🤡👹👺👻👽🤖
  👋🤚🖐✋🖖👌🤏🤞🤟🤘🤙👈👉👆👇👍👎✊👊🤛🤜👏🙌👐🤲🤝🙏💪👂👀🧠👶👦👧👨👩👴👵👮👷🤴👸🎅🧙🧚💃🕺
  ❤🧡💛💚💙💜🖤🤍💔💕💞💓💗💖💘💝💯💢💥💫💦💤🎉🎊🎈🎁🎂🍰🍺🍻🥂🍷☕🍵🍎🍉🍓🍑🍜🍚🍔🍟🍕🌹🌷🌻🌞🌙⭐⚡🔥🌈☔⛄
  🐶🐱🐭🐰🦊🐻🐼🐯🦁🐮🐷🐸🐵🐔🐧🐦🦉🐺🐗🐴🦄🐝🦋🐢🐍🐙🐳🐬🐟🚗🚌🚲✈🚀🏠🏥🏫💼📱💻📷🎵🎤🎮⚽🏀🏆💰🧧🔒⏰
`;

export const emojis = [...SIGNS.replace(/\s/g, '')].map((sign) =>
  sign.codePointAt(0)!.toString(16),
);

/** Returns the emoji for a code point, or for a text of hexadecimal code points joined by "-". */
export const charFromUtf16 = (unicode: unknown) =>
  String(typeof unicode === 'number' ? unicode.toString(16) : unicode || '')
    .split('-')
    .map((point) => parseInt(point, 16))
    .filter((point) => point > 0 && point <= 0x10ffff)
    .map((point) => String.fromCodePoint(point))
    .join('');
