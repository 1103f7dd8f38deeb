import { RewardList } from "../_rewardList";

/** All rewards for having called many heroes. */
export default <RewardList title="招募奖励" cell="fest.runtime.FestSummonCell" />;
