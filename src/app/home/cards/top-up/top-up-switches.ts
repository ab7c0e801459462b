import { MaintenanceRoutes } from '../../../core/constants/main-routes';
import { WidgetElement } from '../../../core/products/product-records';

/** Its code may be null, or missing, which is something else. */
type Element = Partial<WidgetElement>;

const BROKEN: Readonly<Record<string, string | undefined>> = {
  ERROR_APP: MaintenanceRoutes.payAmounttoupBrokeApp,
  ERROR_WEB: MaintenanceRoutes.payAmounttoupBrokeAppWeb,
  ERROR_TOTAL: MaintenanceRoutes.payAmounttoupBrokeAll,
};

/** How the operator switches the top-up with the elements of its widget. The last word counts. */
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
    /** The page that says so, when top-ups do not work. */
    broken: errors > 1 ? BROKEN['ERROR_TOTAL'] : broken,
  };
}
