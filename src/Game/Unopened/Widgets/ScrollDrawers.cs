namespace Tovlin.Unopened.Widgets;

// These classes tell an editor to show the developer pages of the two components.
[TAVI_Inspector_Override(typeof(ScrollRectangleAnimation))]
internal sealed class ScrollRectangleAnimationDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(ScrollRectAnimationForGridLayout))]
internal sealed class ScrollRectAnimationForGridLayoutDrawer : TAVI_Inspector_Override;
