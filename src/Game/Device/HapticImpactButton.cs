namespace Tovlin.Device;

/// <summary>Lets the device vibrate when the button of this object is pressed.</summary>
public sealed class HapticImpactButton : Behaviour, IPointerDown
{
    public HapticType HapticType { get; set; }

    public void OnPointerDown(PointerEvent e)
    {
        if (Get<Button>() is { Interactable: true })
            ApplicationRoot.Context?.Api.PlayHaptic(HapticType);
    }
}
