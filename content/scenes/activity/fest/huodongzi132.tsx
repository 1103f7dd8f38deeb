import { RewardList } from "../_rewardList";

/** All rewards for the grand prizes of the wheel. */
export default <RewardList title="大奖奖励" cell="fest.FestDiscMBCell" />;
