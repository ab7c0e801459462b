import { MaintenanceRoutes } from '../../../core/constants/maintenance-routes';
import { WidgetElement } from '../../../core/products/product-records';

/** Element of the widget. Here a code that is null differs from a missing one. */
type Element = Partial<WidgetElement>;

const BROKEN: Readonly<Record<string, string | undefined>> = {
  ERROR_APP: MaintenanceRoutes.payAmounttoupBrokeApp,
  ERROR_WEB: MaintenanceRoutes.payAmounttoupBrokeAppWeb,
  ERROR_TOTAL: MaintenanceRoutes.payAmounttoupBrokeAll,
};

/**
 * Reads the operator's switches from the widget's elements: whether the card has its button, and whether top-ups work.
 * The last element counts.
 */
export function topUpSwitches(elements: readonly Element[] = []) {
  let hasButton = true;
  let broken: string | undefined;
  let errors = 0;
  for (const { elementCode: code, elementState: isOn } of elements) {
    if (code === null) hasButton = isOn ?? hasButton;
    if (code === undefined || (code === null && isOn === false)) broken = undefined;
    else if (code && BROKEN[code] && isOn) {
      broken = BROKEN[code];
      errors++;
    }
  }
  return {
    hasButton,
    /** Page that says that top-ups do not work; undefined when they do. */
    broken: errors > 1 ? BROKEN['ERROR_TOTAL'] : broken,
  };
}
