/** A delivered order with what its customer thinks of it, or without that while nobody knows. */
export type OrderFeedback = {
  orderId: string;
  orderNo?: string | null;
  customerName?: string | null;
  customerPhone?: string | null;
  deliveredAt?: string | null;
  /** 1 to 5. */
  rating?: number | null;
  comment?: string | null;
  submittedAt?: string | null;
};

export type FeedbackState = 'pending' | 'submitted';
