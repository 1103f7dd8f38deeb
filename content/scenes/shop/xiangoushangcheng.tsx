import { ActivityList, ActivityPage, activityRoom, PackRow } from "#kit";

/** Packs of which there are only so many a day, a week or a month; one of them is free. */
export default (
  <ActivityPage banner="imgBg" skin="ui/common/bg_meiri.png" time={{ label: "labTime" }}>
    <ActivityList
      var="listItem"
      nothing="现在没有可以买的礼包"
      more="imgArrow"
      cell={
        <PackRow
          is="LimitShopCell"
          folder="shop.limitShop"
          width={activityRoom.width - 40}
          names={{ things: "listItem", left: "count", button: "btnCharge", dot: "imgTip" }}
        />
      }
    />
  </ActivityPage>
);
