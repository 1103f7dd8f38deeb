import { Btn, CampTabs, Dialog, HeroChoices, Small } from "#kit";

/** Chooses one of the two heroes of a swap. */
export default (
  <Dialog title="继承消耗" titleVar="labTitle" width={700} height={942} close={false}>
    <CampTabs var="tabType" />
    <HeroChoices var="listCard" height={612} more="imgArrow">
      <Small var="labNil" text="没有符合条件的英雄" y={300} width={574} align="center" visible={false} />
    </HeroChoices>
    <Btn var="btnVis" label="确 定" />
  </Dialog>
);
