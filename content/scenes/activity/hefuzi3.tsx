import { RewardList } from "./_rewardList";

/** All rewards for merge points. */
export default <RewardList title="积分奖励" cell="Hefu.HefuGiftCell" />;
