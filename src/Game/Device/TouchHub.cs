namespace Tovlin.Device;

/// <summary>Switches the player's taps on and off. Calls don't nest: the last one counts.</summary>
public sealed class TouchHub(PointerInput input) : IHub
{
    private InputContainer.Dynamic _dynamic = new();

    public void Init(Context context) => _dynamic = context.DynamicData.Input;

    public void EnableTouch() => Switch(true);

    public void DisableTouch() => Switch(false);

    /// <summary>Ends when the player touches or presses anything.</summary>
    public Task AnyTouch() => Flow.Until(() => input.IsAnythingHeld);

    private void Switch(bool isOn)
    {
        input.Enabled = isOn;
        _dynamic.Enable = isOn;
    }
}
