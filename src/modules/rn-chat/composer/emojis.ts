// The built-in emojis, as they are offered: code points as hexadecimal texts, those of one sign joined by "-".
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

/** A number is one code point; a text holds hexadecimal code points, joined by "-", that make one sign together. */
export const charFromUtf16 = (unicode: unknown) =>
  String(typeof unicode === 'number' ? unicode.toString(16) : unicode || '')
    .split('-')
    .map((point) => parseInt(point, 16))
    .filter((point) => point > 0 && point <= 0x10ffff)
    .map((point) => String.fromCodePoint(point))
    .join('');
