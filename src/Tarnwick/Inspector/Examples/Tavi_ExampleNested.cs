/*
 * Edits the colors of the light and the background and applies them to the scene at once. Inspect
 * starts a change tracker, draws the light's controls and, if they reported a change, gives the
 * light the color for day or night. The background doesn't depend on the tracker: it is written
 * back when its own editor reports a change.
 */
namespace Tarnwick.Inspector.Examples;

/// <summary>
/// An example page that applies the changes made on it. As the scene is flat, a graphic serves as its light, and the background as its fog.
/// </summary>
public sealed class Tavi_ExampleNested : Behaviour, ITAVI
{
    public Graphic? lightSource;
    public Color SunColor = new(1, 0.9f, 0.6f);
    public Color MoonColor = new(0.4f, 0.45f, 0.8f);

    private readonly tavi.EnterExitContext _context = new();
    private bool _isDay = true;

    public void Inspect()
    {
        var changed = tavi.ChangeTrackStart();
        using var context = _context.StartContext();
        if (!"Light".TaviLabel().IsEntered().Nl())
            return;
        InspectColors();
        "lightSource".TaviLabel().Edit(ref lightSource).Nl();
        // Without a light the colors can still be edited, but there is nothing to apply them to.
        if (lightSource.OrNull() is { } light)
        {
            // Color is a property, so Through gets a getter and a setter and lends the editor a
            // ref.
            tavi.Through(light.Color, color => light.Color = color, (ref color) => "myLight".TaviLabel().Edit(ref color)).Nl();
            if (changed)
                light.Color = _isDay ? SunColor : MoonColor;
        }

        "FOG".TaviLabel(tavi.Styles.ListLabel).Nl();
        var fog = World.Renderer.Background;
        if ("fogColor".TaviLabel().Edit(ref fog).Nl(World.RequestDraw))
            World.Renderer.Background = fog;
    }

    private void InspectColors()
    {
        "Sun".TaviLabel("Color of sunlight", 50).Write();
        tavi.Edit(ref SunColor);
        // Only the switch to the other state is offered.
        if (!_isDay)
            "Set Day".TaviLabel().Click().OnChanged(() => _isDay = true);
        tavi.Nl();
        "Moon".TaviLabel("Color of the Moon", 50).Edit(ref MoonColor);
        if (_isDay)
            "Set Night".TaviLabel().Click().OnChanged(() => _isDay = false);
        tavi.Nl();
    }
}
