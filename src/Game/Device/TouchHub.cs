namespace Tovlin.Device;

[Pending("touch")]
public sealed class TouchHub(PointerInput input) : PendingHub(input);
