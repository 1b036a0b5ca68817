// The house's own lint rules.

const isSize = ({ object, property }) =>
  object.name === 'GOD' && /^(WIN_|APP_\w+_HEIGHT|SAFE_INSETS$)/.test(property.name ?? '');

/** A size that is read when a file loads or a component is built stays as it was when the window changes. */
const sizesWhileDrawing = {
  create: (context) => ({
    MemberExpression(node) {
      if (!isSize(node)) return;
      const around = context.sourceCode.getAncestors(node);
      if (around.some(({ type }) => /Function/.test(type))) return;
      context.report({ node, message: 'Read the measures of the window while drawing.' });
    },
  }),
};

module.exports = { rules: { 'sizes-while-drawing': sizesWhileDrawing } };
