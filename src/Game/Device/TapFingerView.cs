namespace Tovlin.Device;

/// <summary>The finger that shows where to tap.</summary>
public sealed class TapFingerView : Component;
