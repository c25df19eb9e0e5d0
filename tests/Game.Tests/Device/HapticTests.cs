/*
 * Checks that the haptic service picks an effect the device can produce and stays silent while
 * muted. A NoHaptics device with chosen abilities takes the place of the real one and keeps the
 * last effect it was given.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Game.Tests.Device;

public class HapticTests
{
    /// <summary>
    /// For Medium the effect gets simpler as abilities go: a preset with both, 0.05 without
    /// frequency control, 0.03 with neither. Heavy on a device without amplitude control gives
    /// 0.05.
    /// </summary>
    [Theory]
    [InlineData(HapticType.Medium, true, true, HapticPreset.Success)]
    [InlineData(HapticType.Medium, true, false, 0.05f)]
    [InlineData(HapticType.Medium, false, false, 0.03f)]
    [InlineData(HapticType.Heavy, false, true, 0.05f)]
    public void A_vibration_uses_what_the_device_supports(HapticType type, bool amplitude, bool frequency, object felt)
    {
        using var game = new FrameOfGame();
        var device = new NoHaptics { HasAmplitudeControl = amplitude, HasFrequencyControl = frequency };
        game.World.Outside.Haptics = device;
        var service = game.Context.Services.Haptic;
        service.Mute(true);
        service.Play(type);
        Assert.Null(device.Last);
        service.Mute(false);
        service.Play(type);
        Assert.Equal(felt, device.Last);
    }
}
