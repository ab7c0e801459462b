import { ServiceAvailability } from '../catalogue/service-availability';
import { CustomerSearchReply, InventoryProduct, ScoringReply } from '../sale-replies';
import { Site } from '../site-address';

/** Answers that a sale gets before its offers show, and those that its order adds. */
export interface PreSaleResults {
  /** Code of the sale, from its start to its end. */
  salesID?: string;
  siteAddress?: Site[];
  customerInformation?: CustomerSearchReply | null;
  scoreInfo?: ScoringReply | null;
  townCenterType?: string;
  responseServiceAvailability?: ServiceAvailability | null;
  responsePI?: InventoryProduct[];
  workOrder?: { id?: string };
}
