import { expedition } from "#builder/art/names";
import { Btn, Dialog, Html, WoundedHeroes } from "#kit";

/** A fountain or a shrine on the way. */
export default (
  <Dialog title="甘 泉" titleVar="labTitle" width={690} height={1036}>
    <picture var="imgView" width={300} height={190} sample={{ skin: expedition.spring.skin }} />
    <Html
      var="htmlDesc"
      width={590}
      height={62}
      align="center"
      sample={{ html: "清泉甘冽，饮下之后，<br/>所有未倒下的英雄恢复<span color='#3b9063'>50%</span>的生命。" }}
    />
    <WoundedHeroes rows={3} />
    <Btn var="btnUse" label="前 往" />
  </Dialog>
);
