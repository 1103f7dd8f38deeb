import { OnDark } from "#kit";

/** Two wheels that turn while a screen takes long to load. */
export default (
  <scene atLogin width={360} height={220}>
    <picture
      var="imgGear1"
      skin="ui/baseUI/img_chilun1.png"
      x={110}
      y={14}
      width={112}
      height={112}
      anchorX={0.5}
      anchorY={0.5}
    />
    <picture
      var="imgGear2"
      skin="ui/baseUI/img_chilun2.png"
      x={199}
      y={72}
      width={76}
      height={76}
      anchorX={0.5}
      anchorY={0.5}
    />
    <OnDark var="labProgress" y={166} width={360} height={34} align="center" text="全力加载UI中...0%" />
  </scene>
);
