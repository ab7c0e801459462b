import { assistanceSettings } from '../../environments/assistance';
import { ServiceKinds } from './fault-codes';

/** Address of the chat with an adviser who knows this kind of fault; empty where there is none. */
export function getUseCaseWhatsappLink(useCase?: string | null, service?: string | null): string {
  const key = service === ServiceKinds.mobile ? 'MOBILE' : (useCase ?? '').toUpperCase();
  return assistanceSettings.WhatsappLinks[key] ?? '';
}
