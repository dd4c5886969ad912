import type { JsonText } from '../../core/state/json-text';
import type { AttributeControlType } from '../../core/state/enums';
import type { ServerRecord } from '../../core/state/values';

/** A category, manufacturer or vendor: what listings are opened with. */
export interface NamedRecord {
  Id: number;
  Name: string;
}

export interface ManufacturerRecord extends NamedRecord {
  PictureUrl: string | null;
}

export interface CategoryRecord extends NamedRecord {
  PictureModel: { ImageUrl: string | null } | null;
}

export interface SubCategory extends NamedRecord {
  ImageUrl: string | null;
}

export interface BannerRecord {
  PictureUrl: string;
}

/** A product as lists show it. */
export interface ProductSummary {
  Id: number;
  Name: string;
  ProductImageUrl: string;
  Cashbackpercentage?: number;
  DisableWishListButton: boolean;
  ProductSubTypeId: number;
  MemberPriceString: string;
  PriceString: string;
  OldPriceString: string | null;
  ShowPV: number;
  ShowBV: number;
  PVPoint: number;
  BVPoint: number;
  IsOutOfStock: boolean;
}

export interface ProductListingFilter {
  /** Lowest and highest price in whole numbers: "1-100000". */
  PriceRangeFilter: string;
}

export interface ProductListingReply {
  MinimumProductPrice: number;
  MaximumProductPrice: number;
  SubCategories?: SubCategory[] | null;
  Products?: ProductSummary[] | null;
  /** A line about the vendor. */
  AddtionalInfo?: string | null;
}

export interface AttributeValue {
  Id: number;
  Name: string;
  IsPreSelected: boolean;
  /** For people; null when the price stays as it is. */
  PriceAdjustment: string | null;
  PriceAdjustmentValue: number;
  ColorSquaresRgb?: string | null;
  ImageSquaresPictureModel?: { ImageUrl: string | null } | null;
}

export interface ProductAttribute {
  /** Names the attribute of this one product. */
  Id: number;
  ProductId: number;
  Name: string;
  AttributeControlType: AttributeControlType;
  Values: AttributeValue[];
}

export interface ProductDetailsModel {
  Name: string;
  PictureModels: { ImageUrl: string }[];
  DefaultPictureModel?: { ImageUrl: string } | null;
  ProductSubTypeId: number;
  IsOutOfStock: boolean;
  ProductPrice: { PriceValue: number; Price: string; OldPrice: string | null };
  /** Without a name when the shop itself sells it. */
  VendorModel?: NamedRecord | null;
  ProductManufacturers?: NamedRecord[] | null;
  Cashbackpercentage?: number;
  /** Formatted text, like the full one. */
  MetaDescription: string | null;
  FullDescription: string | null;
  /** In days. */
  Shelflife: number;
  DeliveryDate: string | null;
  IsFreeShipping: boolean;
  Sku: string | null;
  AddToCart: { DisableWishlistButton: boolean; DisableBuyButton: boolean };
  ProductAttributes?: ProductAttribute[] | null;
  ProductReviewOverview: { AllowCustomerReviews: boolean; RatingSum: number | null; TotalReviews: number };
  isSubscription: boolean;
  SeName: string;
  permalink: string;
}

/** The product as the screens after its details know it. */
export interface ProductRecord {
  id: number;
  name: string;
  images: { ImageUrl: string }[];
  /** With the chosen attributes, for people. */
  price: string;
  sale_price: number;
  regular_price: string | null;
  sku: string | null;
  short_description: string | null;
  description: string;
  ProductSubTypeId: number;
  attributes: ProductAttribute[];
}

/** What the subscription form is opened with. */
export interface SubscriptionProductState {
  productDetails: ProductRecord;
}

export interface ProductReview {
  Rating: number;
  CustomerName: string;
  WrittenOnStr: string;
  ReviewText: string | null;
}

export interface ReviewRequest {
  Title: string;
  ReviewText: string;
  Rating: number;
  productId: number;
  CustomProperties: object;
}

/** What the screens to review a product, or to tell a friend of it, are opened with. */
export interface ProductItemState {
  productItemId: number;
}

/** What was chosen for an attribute, and within it each chosen value. The server takes absent fields for empty ones. */
export interface AttributeSelectionModel {
  ProductAttributeMappingId?: number;
  ProductId: number;
  UpdatedShoppingCartItemId?: number;
  EnteredQuantity?: number;
  ProductAttributeSelectedValueId?: number;
  PriceAdjustmentValue?: number;
  ProductAttributeSelectedValues?: AttributeSelectionModel[];
  PreSelectedValueId?: number;
}

export interface EmailToFriend {
  FriendEmail: string;
  /** Null when nothing was ever written. */
  PersonalMessage: string | null;
  ProductId: number;
  ProductName: '';
  YourEmailAddress: string;
}

/** What the product details are opened with. */
export interface ProductDetailsState {
  productId: JsonText<number>;
  /** The wishlist opened them so that its entry gets its attributes. */
  fromPage?: boolean;
  product?: JsonText<ServerRecord>;
  isVendor?: true;
}

/** What a listing is opened with: one of three kinds. */
export type ProductListingState =
  | { fromCategory: true; categories: JsonText<NamedRecord[]>; selectedCategory: JsonText<NamedRecord> }
  | { fromManufature: true; manufacturer: JsonText<NamedRecord> }
  | { isVendor: true; vendor: JsonText<NamedRecord> };
