import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { MainRoutes } from '../../core/constants/main-routes';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { RouteParameters } from '../../shared/result/result-route';
import { Result } from '../../shared/result/result.page';
import { MENU } from '../addresses';

interface Origin {
  title: string;
  /** Name of the page and its button in analytics. */
  view: string;
  tap: string;
}

const ORIGINS: Readonly<Record<string, Origin>> = {
  suspension: { title: 'Suspensión', view: 'Suspension', tap: 'Suspension' },
  cancellation: { title: 'Baja de mi servicio', view: 'Baja', tap: 'Baja' },
};
const OTHER: Origin = { title: 'Solicitudes', view: 'Baja', tap: '' };

/** Says that nothing can be ordered because the line's technology is too old; the address names the request. */
export const oldTechnology = ({ type }: RouteParameters): Result => {
  const origin = rowOf(ORIGINS, type) ?? OTHER;
  const { title } = origin;
  return refused(type, origin, { title, backTo: MENU, quiet: true });
};

/** The same message for an order in the store. */
export const oldTechnologyInStore = ({ type }: RouteParameters): Result => {
  const header =
    type === 'store'
      ? { title: 'Tienda', image: 'assets/icon/tienda_icon_2.svg' }
      : { title: 'Solicitudes de mi tienda' };
  return refused(
    type,
    { view: 'Migracion', tap: 'Migracion' },
    { ...header, backTo: `/${MainRoutes.store}` },
  );
};

function refused(
  type: string,
  { view, tap }: Omit<Origin, 'title'>,
  header: Result['header'],
): Result {
  const router = inject(Router);
  const analytics = inject(AnalyticsService);
  const chatbot = inject(ChatbotService);
  const { selectedProduct } = inject(ProductService);
  const tell = (category: string, action: string, label: string, dimension4: string) => {
    const dimension8 = getOriginSystem(selectedProduct.current);
    void analytics.report({ gtm: [category, action, label, { dimension4, dimension8 }] });
  };

  // the reports have this spelling
  void analytics.report({ firebaseFlow: 'vire_error_tecnologia_antigua_suspension' });
  tell('pageview', 'view', 'No podemos atender tu solicitud', view);
  return {
    header,
    picture: 'assets/icon/svg/old_tech_error.svg',
    heading: 'Por ahora no podemos atender tu solicitud',
    lines: ['Ingresa a nuestra asistencia virtual para brindarle para mayor información'],
    buttons: {
      'Ir a la asistencia': () => {
        if (type === 'suspension')
          void analytics.report({ firebaseFlow: 'suspension_click_ir_whatsapp_tecnologia' });
        tell('Regulatorio', 'click', 'No podemos atender solicitud - ir a whatsapp', tap);
        chatbot.setMessageData(WhatsappMessageTexts.ASSISTANCE_SEGMENT);
        void router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
      },
    },
  };
}
