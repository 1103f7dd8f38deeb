import { Btn, Dialog, HeroChoices, Small, Strong } from "#kit";

/** Chooses the hero who is turned back. */
export default (
  <Dialog title="选择英雄" height={882} close={false}>
    <HeroChoices var="listCard" nothing="没有可以回退的英雄" height={612} more="imgBottom"></HeroChoices>
    <row gap={40} align="center">
      <row gap={8}>
        <Small text="已选" />
        <Strong var="labCnt" fontSize={28} width={60} text="0/1" />
      </row>
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
