/*
 * Types wishlist replies and the review that a member sends.
 */
import type { ServerRecord } from '../../state/values';

export interface WishlistEntry extends ServerRecord {
  ProductId: number;
  ProductName: string;
  UnitPrice: string;
  Picture: { ImageUrl: string | null };
  Quantity: number;
  AttributeInfo: string | null;
}

export interface WishlistReply {
  /**
   * The entries lie two arrays deep, in the `Items` of each element.
   */
  wishlistModel: { Items: WishlistEntry[] }[];
}

export interface ReviewRequest {
  Title: string;
  ReviewText: string;
  Rating: number;
  productId: number;
  CustomProperties: object;
}
