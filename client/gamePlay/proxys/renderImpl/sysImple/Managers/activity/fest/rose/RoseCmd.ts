/**
 * Message ids of giving roses: a request, its answer, and the news of a gift, which comes unasked.
 */
export class RoseCmd {
  static readonly REQ_USE_ROSE = "16.67";
  static readonly RET_USE_ROSE = "16.68";
  static readonly MSG_GET_ROSE = "16.72";
}
