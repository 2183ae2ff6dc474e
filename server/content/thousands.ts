/** The giveaway: so many free draws a claim, and so many claims until it is over. */
export const DRAWS_A_CLAIM = 10;
export const CLAIMS = 14;
