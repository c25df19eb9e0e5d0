namespace Tovlin.Unopened.Widgets;

// They tell an editor to draw these components' pages.
[TAVI_Inspector_Override(typeof(ScrollRectangleAnimation))]
internal sealed class ScrollRectangleAnimationDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(ScrollRectAnimationForGridLayout))]
internal sealed class ScrollRectAnimationForGridLayoutDrawer : TAVI_Inspector_Override;
