namespace Tovlin.Unopened.Effects;

/// <summary>An invisible rectangle that catches taps and drags.</summary>
public sealed partial class InvisibleUIGraphic : TapTarget;

/// <summary>The same component under its old name. Its developer page recommends replacing it.</summary>
public sealed partial class OldInvisibleUIGraphic : TapTarget;
