const ORDERS = /\/order\.service$/;

/**
 * Lint rule: files that place an order read neither storage nor the selected product, because another flow may
 * have changed both since the customer has confirmed. The order gets everything from the flow.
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
            message: 'Take what is ordered from the record that the flow hands over.',
          });
      },
    };
  },
};
