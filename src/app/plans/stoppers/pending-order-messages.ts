const noOther = ' no puedes realizar otra solicitud.';
const onceDone = ' cuando finalice podrás realizar uno nuevo.';

const MESSAGES: Readonly<Record<number, { title: string; desc: string } | undefined>> = {
  1: { title: 'Has solicitado una suspensión de tu servicio,', desc: noOther },
  2: { title: 'Has solicitado una baja de tu servicio,', desc: noOther },
  3: { title: 'Tienes un pedido de cambio de plan en proceso,', desc: onceDone },
};

/** Texts for a customer with an order under way, by the order's `pendingType`. */
export const pendingOrderMessage = (pendingType: number) =>
  MESSAGES[pendingType] ?? { title: 'Tienes un pedido en proceso,', desc: onceDone };
