import { BehaviorSubject } from 'rxjs';
import { CustomerModel } from '../customer/customer.service';
import { StoredValue } from '../storage/stored-value';
import {
  getOfferAzureRequest,
  getScoringData,
  getSearchCustomerData,
  MigrationFacts,
  migrationRequest,
  OfferCatalogueRequest,
} from './offer-catalogue-request';
import { PackageTypeItem } from './package-type';
import { SelectedProduct } from './product-records';
import { ProductRequests } from './product-requests';

/** An offer, a plan or a package, with the fields that the flow that sells it gives it. */
export type OfferRecord = Readonly<Record<string, unknown>>;

/** What the customer looks at, and has picked, in the store and the plan changes. */
export abstract class OfferState extends ProductRequests {
  private readonly storedValues: { reset(): void }[] = [];

  readonly offerList = this.stored<OfferRecord[]>('offerList', []);
  readonly currentOffer = this.stored<OfferRecord>('currentOffer');
  readonly selectedOfferSva = this.stored<OfferRecord>('selectedOfferSva');
  readonly selectedOfferDevice = this.stored<OfferRecord>('selectedOfferDevice');
  readonly selectedOfferUpselling = this.stored<OfferRecord>('selectedOfferUpselling');
  readonly selectedPlanDetailStore = this.stored<OfferRecord>('selectedPlanDetailStore');
  readonly infoOfferContract = this.stored<OfferRecord>('infoOfferContract');
  readonly packageAvailable = this.stored<PackageTypeItem[]>('packageAvailable', []);
  /** Which category of packages shows: its `porder`. */
  readonly packageActivated = this.stored<string>('packageActivated');
  /** Whether a page shows plans side by side. */
  readonly isComparePlan = new BehaviorSubject(false);
  readonly isComparePlanRegulatory = new BehaviorSubject(false);
  /** Whether the customer has confirmed a cancellation. */
  readonly isCancelled = new BehaviorSubject(false);
  /** What the customer has answered on a page of terms; the page that opened it listens. */
  readonly isAcceptContract = new BehaviorSubject(false);
  readonly isAcceptPromocionDisney = new BehaviorSubject(false);
  readonly isAcceptPromocionZunfo = new BehaviorSubject(false);

  readonly getOfferAzureRequest = getOfferAzureRequest;
  readonly getScoringData = getScoringData;
  readonly getSearchCustomerData = getSearchCustomerData;

  setOfferList(offers: OfferRecord[]): void {
    this.offerList.store(offers);
  }

  setCurrentOffer(offer: OfferRecord): void {
    this.currentOffer.store(offer);
  }

  setSelectedOfferSva(offer: OfferRecord): void {
    this.selectedOfferSva.store(offer);
  }

  setSelectedOfferDevice(offer: OfferRecord): void {
    this.selectedOfferDevice.store(offer);
  }

  /** With what the customer loses by changing to it. */
  setSelectedOfferUpselling(offer: OfferRecord, lossBenefit: unknown = null): void {
    this.storage.setJsonData('lossBenefit', lossBenefit);
    this.selectedOfferUpselling.store(offer);
  }

  setSelectedPlanDetailStore(plan: OfferRecord): void {
    this.selectedPlanDetailStore.store(plan);
  }

  setInfoContract(contract: OfferRecord): void {
    this.infoOfferContract.store(contract);
  }

  setPackageAvailable(packages: PackageTypeItem[]): void {
    this.packageAvailable.store(packages);
  }

  setPackageActivated(category: string): void {
    this.packageActivated.store(category);
  }

  setIsAcceptContract(isAccepted: boolean): void {
    this.isAcceptContract.next(isAccepted);
  }

  setIsAcceptPromotionDisney(isAccepted: boolean): void {
    this.isAcceptPromocionDisney.next(isAccepted);
  }

  setIsAcceptPromotionZunfo(isAccepted: boolean): void {
    this.isAcceptPromocionZunfo.next(isAccepted);
  }

  /** Keeps the question in storage, as the catalogue got it; `additionalData` replaces its own. */
  generateDataMigration(
    product: SelectedProduct,
    customer: CustomerModel,
    facts: MigrationFacts = {},
    additionalData?: OfferCatalogueRequest['additionalData'],
  ): OfferCatalogueRequest {
    const request = migrationRequest(product, customer, facts);
    this.storage.setJsonData('datagetOffers', request);
    return additionalData ? { ...request, additionalData } : request;
  }

  /** Nothing of one customer's may meet the next. */
  defaultValuesProducts(): void {
    for (const value of this.storedValues) value.reset();
    for (const flag of [
      this.isComparePlan,
      this.isComparePlanRegulatory,
      this.isCancelled,
      this.isAcceptContract,
      this.isAcceptPromocionDisney,
      this.isAcceptPromocionZunfo,
    ])
      flag.next(false);
  }

  protected stored<T>(key: string, initial: T | null = null): StoredValue<T> {
    const value = new StoredValue<T>(this.storage, key, initial);
    this.storedValues.push(value);
    return value;
  }
}
