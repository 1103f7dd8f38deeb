import { OfferDialog } from "./_relics";

/** The choice of a line-up's relic. */
export default <OfferDialog is="RelicOperCell" title="更换神器" />;
