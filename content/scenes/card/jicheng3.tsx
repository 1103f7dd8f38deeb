import { Btn, CampTabs, Dialog, HeroChoices } from "#kit";

/** Chooses one of the two heroes of a swap. */
export default (
  <Dialog title="继承消耗" titleVar="labTitle" width={700} height={942} close={false}>
    <CampTabs var="tabType" />
    <HeroChoices var="listCard" nothing="没有符合条件的英雄" height={612} more="imgArrow"></HeroChoices>
    <Btn var="btnVis" label="确 定" />
  </Dialog>
);
