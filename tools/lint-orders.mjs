const ORDERS = /\/order\.service$/;

/**
 * What is ordered travels with what was chosen. A file that orders neither reads storage nor which product
 * is selected: another flow may have changed both since the customer has confirmed.
 */
export default {
  create(context) {
    const isSpec = context.filename.endsWith('.spec.ts');
    let orders = false;
    const late = [];
    return {
      ImportDeclaration(node) {
        const names = node.specifiers.map(({ imported }) => imported?.name);
        if (ORDERS.test(node.source.value) && names.includes('OrderService')) orders = true;
        if (names.includes('StorageService')) late.push(node);
      },
      'MemberExpression[property.name="selectedProduct"]': (node) => late.push(node),
      'Program:exit'() {
        if (!orders || isSpec) return;
        for (const node of late)
          context.report({
            node,
            message: 'What is ordered is handed in: it stands in the record of what was chosen.',
          });
      },
    };
  },
};
