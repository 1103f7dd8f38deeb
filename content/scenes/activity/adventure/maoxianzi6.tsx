/** A red packet that lies on the dice board. */
export default (
  <scene width={750} height={1334}>
    <box var="rootBox" x={145} y={390} width={460} height={560} mouse pin={{ centerX: 0, centerY: 0 }} />
  </scene>
);
