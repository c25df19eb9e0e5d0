namespace Tovlin.Unopened.Effects;

/// <summary>Catches taps and drags over its rectangle, and draws nothing.</summary>
public sealed partial class InvisibleUIGraphic : TapTarget;

/// <summary>The same under its former name; its developer page asks to replace it.</summary>
public sealed partial class OldInvisibleUIGraphic : TapTarget;
