using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovlin.Game.Tests.Support;

/// <summary>Finds buttons that look as if the player could buy something, though he has less money than the price on them.</summary>
internal static partial class DearButtons
{
    private const string Units = "kmbtq";

    /// <summary>The looks of buttons that sell something for money. Buttons for gifts and adverts have others.</summary>
    private static readonly string[] ForSale = ["Blue", "BlueNorm"];

    public static IEnumerable<string> Oddities(SceneObject screen)
    {
        if (ApplicationRoot.Context is not { Api.UiTools: { } tools } context)
            return [];
        var looks = ForSale.Select(tools.GetSprite).ToList();
        return from button in screen.GetAllInChildren<UIButton>()
               where button.Label is { Object.IsActive: true } && button.UiBg?.Image is Panel face && looks.Contains(face.Look)
               where Price().Match(button.Label!.Text) is { Success: true } price && IsTooDear(context, price)
               select $"{button.Object.Name} \"{button.Label!.Text}\" looks as if it could be bought";
    }

    private static bool IsTooDear(Context context, Match price)
    {
        var unit = Units.IndexOf(price.Groups["unit"].Value, StringComparison.Ordinal) + 1;
        var sum = double.Parse(price.Groups["sum"].Value, CultureInfo.InvariantCulture) * (price.Groups["unit"].Length > 0 ? Math.Pow(1000, unit) : 1);
        return sum > context.DynamicData.Currency.Money.Value;
    }

    [GeneratedRegex(@"^<sprite name=Money> ?(?<sum>\d+(?:\.\d+)?)(?<unit>[kmbtq]?)$")]
    private static partial Regex Price();
}
