import { areaDigits } from './fixed-line';
import { spaceLines } from './product-labels';
import { ProductTypeChecker } from './product-type-checker';

export interface DescribedProduct {
  productID: number;
  /** "mobile" marks a mobile line of any kind. */
  productType?: string;
  identifier?: string;
  department?: string;
}

export interface PrefixedIdentifier {
  /** The area code of a fixed line. */
  prefix?: string;
  value: string;
}

/** Names a product by its kind and its number: "Hogar (1)2345678". */
export class ProductDescriptor {
  private readonly kind: ProductTypeChecker;

  constructor(private readonly product: DescribedProduct | null | undefined) {
    this.kind = new ProductTypeChecker(product?.productID ?? 0);
  }

  getProductType(): string {
    if (this.kind.isMobile() || this.product?.productType === 'mobile') return 'Móvil';
    return this.kind.isJX() ? 'Zelkoran Total' : 'Hogar';
  }

  getProductLabel(): string {
    return this.kind.hasFijo() && !this.kind.isJX() ? 'Servicio' : 'Línea';
  }

  getIdentifierWithPrefix(): PrefixedIdentifier {
    const { identifier = '', department = '' } = this.product ?? {};
    if (!this.kind.hasFijo()) return { value: identifier };
    const digits = areaDigits(department);
    return { prefix: identifier.slice(0, digits), value: identifier.slice(digits) };
  }

  getIdentifierWithPrefixStr(): string {
    const { prefix, value } = this.getIdentifierWithPrefix();
    return prefix ? `(${prefix})${value}` : spaceLines(value);
  }

  getNameWithIdentifier(): string {
    return `${this.getProductType()} ${this.getIdentifierWithPrefixStr()}`;
  }

  getProductName() {
    return {
      label: this.getProductLabel(),
      name: this.getProductType(),
      identifier: this.getIdentifierWithPrefix(),
    };
  }
}
