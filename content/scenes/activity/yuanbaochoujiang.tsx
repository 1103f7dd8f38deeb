import { LotteryPage } from "../_lottery";

/** The chests of the stars, in an observatory at night. */
export default <LotteryPage place="ui/choujiang/bg_tianji.jpg" title="ui/choujiang/tx_tianji.png" />;
