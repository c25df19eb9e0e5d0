/*
 * Looks up the top inset by the device's exact model string and gives one fixed bottom inset for
 * all models. SafeAreaHelper puts both in place of the reported top and bottom when its custom
 * option is on under iOS; left and right still come from the device.
 */
namespace Tovlin.Ui.Widgets;

/// <summary>How much of the screen's upper edge is hidden on each phone model, by the model's identifier.</summary>
public static class IPhoneTopOffsets
{
    private const int defaultTopOffet = 98;
    private const int defaultBopOffet = 10;

    private static readonly Dictionary<string, int> _ios = new()
    {
        ["iPhone8,4"] = 0,
        ["iPhone9,1"] = 0,
        ["iPhone9,2"] = 0,
        ["iPhone9,3"] = 0,
        ["iPhone9,4"] = 0,
        ["iPhone10,1"] = 0,
        ["iPhone10,2"] = 0,
        ["iPhone10,4"] = 0,
        ["iPhone10,5"] = 0,
        ["iPhone12,8"] = 0,
        ["iPhone14,6"] = 0,

        ["iPhone10,3"] = 88,
        ["iPhone10,6"] = 88,
        ["iPhone11,8"] = 88,
        ["iPhone11,2"] = 88,
        ["iPhone11,6"] = 88,
        ["iPhone12,1"] = 88,
        ["iPhone12,3"] = 88,
        ["iPhone12,5"] = 88,
        ["iPhone13,1"] = 88,
        ["iPhone13,2"] = 88,
        ["iPhone13,3"] = 88,
        ["iPhone13,4"] = 88,
        ["iPhone14,2"] = 88,
        ["iPhone14,3"] = 88,
        ["iPhone14,4"] = 88,
        ["iPhone14,5"] = 88,
        ["iPhone14,7"] = 88,
        ["iPhone14,8"] = 88,

        ["iPhone15,2"] = 98,
        ["iPhone15,3"] = 98,
        ["iPhone15,4"] = 98,
        ["iPhone15,5"] = 98,
        ["iPhone16,1"] = 98,
        ["iPhone16,2"] = 98,
    };

    /// <summary>
    /// The match is exact, so a model that isn't listed, such as "iPhone17,1", gets 98, while a
    /// listed "iPhone14,6" gets 0.
    /// </summary>
    public static int TopOffset => _ios.GetValueOrDefault(World.Current.Device.Model, defaultTopOffet);

    public static int BotOffset => defaultBopOffet;
}
