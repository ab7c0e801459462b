export interface TutorialSlide {
  img: string;
  title: string;
  description: string;
  /** A line above the picture. */
  aditionalInfo?: string;
  status: boolean;
  order: number;
}
