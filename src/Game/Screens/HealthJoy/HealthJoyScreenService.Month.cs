/*
 * Writes the lines about monthly change and the lower limit. FillMonth is the way in, from ReFill
 * and whenever a rate changes, and both lines follow _propertyType.
 */
namespace Tovlin.Screens.HealthJoy;

/// <content>The line that explains how health or joy changes each month, and the one about low values.</content>
public sealed partial class HealthJoyScreenService
{
    private void FillMonth()
    {
        // An elixir replaces the whole list of causes with its own icon and a change of 0.
        _view.Month.Text = _dynamic.Modifiers.Have(ModifierType.Elixir) ? Part("Elixir", 0) : string.Join("   ", PartsOfMonth());
        FillLimit();
    }

    private IEnumerable<string> PartsOfMonth()
    {
        var services = _context.Services;
        VitalDynamic vital = _propertyType == PropertyType.Health ? _dynamic.Health : _dynamic.Joy;
        var reason = _propertyType == PropertyType.Health ? services.Health.GetReason() : services.Joy.GetReason();
        // Bonuses of zero are left out, but the basic rate always comes last, so the line is never
        // empty.
        return vital.AdditionalBonus.Where(bonus => bonus.Value != 0).Select(bonus => Part($"{bonus.Key}", bonus.Value))
            .Append($"{Part("clock", vital.Rate)} {Text($"ui.bank.month.{reason}", _dynamic.PlayerInfo.Age)}");
    }

    private void FillLimit()
    {
        var services = _context.Services;
        var limit = _propertyType == PropertyType.Health ? services.Health.GetLimit() : services.Joy.GetLimit();
        _view.LimitLine.SetActive(limit > 0);
        _view.Limit.Text = Text(
            $"health_joy_store.limit.{_propertyType}", limit, _context.StaticData.GeneralSettings.LifetimeLowHealthMonthModifier);
    }

    private static string Part(string icon, float amount)
    {
        // Examples: 1.5 gives "+1.5", -2 gives "-2", 0 gives "0". The first character then picks
        // the colour, so zero counts as good.
        var change = $"{amount:+0.#;-0.#;0}";
        var colour = World.Current.Views.Theme.Colors[change[0] == '-' ? "red-edge" : "money"].ToHex();
        return $"{icon.SpriteTag()} {change.ColoredTag(colour)}";
    }
}
