import { GiftDaysPage } from "./_days";

/** A sign-in for each day after servers were merged. */
export default <GiftDaysPage cell="Hefu.HefuSignInBox" labels={["每日签到", "特惠签到"]} />;
