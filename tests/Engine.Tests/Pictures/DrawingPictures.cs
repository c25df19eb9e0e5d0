/*
 * Builds two pages of panels, images and effects and saves each as a picture for a person to
 * judge; no value is asserted. Each test creates a World, lays the ground with Page and then
 * places things through Box or Show, which both rely on At for position and size. Coordinates are
 * canvas units from the top left corner with y downwards, on a page of 1080 by 1920. The shared
 * helpers reach the theme and sprites through World.Current, so the world has to exist before they
 * are called.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Pictures;

/// <summary>Every image mode, panel and effect on one page, to be looked at.</summary>
public class DrawingPictures
{
    [Fact]
    [Trait("Category", "Pictures")]
    public void Panels()
    {
        using var world = new World();
        var theme = world.Views.Theme;
        Page("night");
        string[] buttons = ["button-blue", "button-green", "button-amber", "button-red", "button-pale"];
        // The rows show the normal, pressed and disabled state of the same five looks. A column is
        // 196 wide plus a gap of 14, so the fifth ends at 1060 and just fits.
        for (var i = 0; i < buttons.Length; i++)
        {
            Box(buttons[i], 24 + i * 210, 24, 196, 124);
            Box(buttons[i], 24 + i * 210, 164, 196, 124).Pressed = 1;
            Box(buttons[i], 24 + i * 210, 304, 196, 124).IsDisabled = true;
        }

        Box("panel", 24, 450, 1032, 620);
        string[] cards = ["card", "card-current", "card-locked"];
        // Card and well change together: the second row is the current one and the third the
        // locked one. Rows 190 apart end at 1036, inside the panel that reaches down to 1070.
        for (var i = 0; i < cards.Length; i++)
        {
            Box(cards[i], 56, 480 + i * 190, 968, 176);
            Box(i == 1 ? "well-current" : i == 2 ? "well-locked" : "well", 74, 498 + i * 190, 126, 126);
            Show("icons/transport", 84, 508 + i * 190, 106, 106);
        }

        string[] small = ["tile", "night-tile", "tile", "tab", "tab-open"];
        for (var i = 0; i < small.Length; i++)
        {
            Box(small[i], 24 + i * 150, 1100, 116, 118);
            Show("icons/bank", 37 + i * 150, 1111, 90, 90);
        }

        Box("badge", 112, 1086, 54, 54);
        string[] fills = ["fill-red", "fill-yellow", "fill-green", "fill-blue"];
        // The fills grow from 46 to 226 units, so the first is as wide as it is high and shows how
        // a look copes with its shortest form.
        for (var i = 0; i < fills.Length; i++)
        {
            Box("counter", 24 + i * 262, 1250, 244, 56);
            Box(fills[i], 29 + i * 262, 1255, 46 + i * 60, 46);
        }

        Box("night-top", 0, 1340, 1080, 180);
        Box("night-sheet", 0, 1580, 1080, 340);
        Box("pill", 60, 1640, 180, 44);
        var soft = Box("card", 300, 1660, 300, 180);
        // The look comes straight from the theme and is shared with the other cards. The with
        // expression makes a changed copy, so those keep their shadow.
        soft.Look = soft.Look! with { Shadow = Color.Black.WithAlpha(0.6f), ShadowBlur = 40, ShadowDrop = 16 };
        Box("card", 680, 1660, 300, 180).Material = new("disabled");
        world.Save("drawing-panels");
        return;

        Panel Box(string look, float x, float y, float width, float height)
        {
            var panel = At<Panel>(x, y, width, height);
            panel.Look = theme.Panels[look];
            return panel;
        }
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Images_and_effects()
    {
        using var world = new World();
        Page("cream");
        Show("homes/rented-room", 0, 0, 400, 518);
        Show("cars/bicycle", 420, 20, 300, 200).KeepAspect = true;
        Show("cars/sports-car", 740, 20, 300, 200).KeepAspect = true;
        // The missing sprite is assigned after the lookup, so the picture shows it no matter what
        // the unknown address returned.
        Show("no/such/picture", 420, 240, 96, 96).Sprite = world.Sprites.Missing;
        Show("ui/button-ad", 540, 240, 500, 160).Mode = ImageMode.Sliced;
        Show("ui/panel", 420, 420, 620, 120).Mode = ImageMode.Sliced;

        // The directions are read from the enum, so a new one appears by itself. At 170 units
        // each, six fit across the page.
        FillDirection[] directions = Enum.GetValues<FillDirection>();
        for (var i = 0; i < directions.Length; i++)
        {
            var part = Show("icons/health", 24 + i * 170, 570, 150, 150);
            (part.Mode, part.FillDirection, part.FillAmount) = (ImageMode.Filled, directions[i], 0.7f);
        }

        string[] effects = ["plain", "blur", "silhouette", "disabled", "scroll", "rounded"];
        for (var i = 0; i < effects.Length; i++)
        {
            // Each material gets the same offset, whatever its effect, while only "rounded" gets
            // the larger strength.
            var worn = new Material(effects[i]) { Strength = effects[i] == "rounded" ? 40 : 8 };
            worn.SetOffset(Material.MainTexture, new(0.25f, 0.25f));
            Show(i == 5 ? "homes/villa" : "icons/food", 24 + i * 170, 750, 150, 150).Material = worn;
        }

        // The first three fade through alpha 1, 0.7 and 0.4, and the others are tinted. The turn
        // grows by 15 degrees each time, and the last image is also turned by 60 degrees about its
        // upright axis.
        for (var i = 0; i < 6; i++)
        {
            var tinted = Show("icons/money", 24 + i * 170, 920, 150, 150);
            tinted.Color = i < 3 ? Color.White.WithAlpha(1 - i * 0.3f) : Color.Parse(i == 3 ? "#FF9A8C" : i == 4 ? "#86E39A" : "#FFFFFF");
            tinted.Placement.LocalRotation = new(0, i == 5 ? 60 : 0, i * 15);
        }

        // The first pair fades as a group, so the heart must not show through the star. In the second pair each fades alone, so it does.
        var faded = At<Group>(24, 1100, 330, 200);
        faded.Alpha = 0.5f;
        Overlapping(faded.Object);
        Overlapping(At<Group>(400, 1100, 330, 200).Object, 0.5f);

        var masked = At<Mask>(740, 1100, 300, 200);
        masked.CornerRadius = 60;
        var home = new SceneObject("home", masked.Object).Add<Image>();
        home.Sprite = world.Sprites.Get("homes/villa");
        // The picture is larger than the 300 by 200 mask even when turned by 10 degrees, so the
        // rounded outline seen is the mask's own.
        home.Placement.SizeDelta = new(500, 648);
        home.Placement.LocalRotation = new(0, 0, 10);

        var line = At<Polyline>(24, 1340, 1032, 120);
        line.Points = [new(-500, -40), new(-200, -40), new(-140, 40), new(200, 40), new(260, -40), new(500, -40)];
        line.Thickness = 10;
        line.Color = Color.Parse("#2A84EC");

        var frozen = At<Image>(24, 1480, 230, 410);
        // The snapshot is taken while this image has no sprite and the blurred copy does not exist
        // yet, so neither can appear in it. Moving this line changes what the picture contains.
        frozen.Sprite = new(world.Renderer.TakeSnapshot(0.25f));
        var soft = At<Image>(280, 1480, 230, 410);
        // Both images use one sprite, so the blur is the only difference between them.
        soft.Sprite = frozen.Sprite;
        soft.Material = new("blur") { Strength = 10 };
        world.Save("drawing-images");

        void Overlapping(SceneObject parent, float alpha = 1)
        {
            // The icons are 180 wide with centers 100 apart, so they overlap by 80 units, where
            // the two ways of fading differ.
            foreach (var (name, x) in new[] { ("star", -50f), ("health", 50f) })
            {
                var icon = new SceneObject(name, parent).Add<Image>();
                icon.Sprite = world.Sprites.Get("icons/" + name);
                icon.Placement.SizeDelta = new(180, 180);
                icon.Placement.AnchoredPosition = new(x, 0);
                icon.Alpha = alpha;
            }
        }
    }

    private static void Page(string color)
    {
        var ground = new SceneObject("ground").Add<Panel>();
        ground.Look = new() { FaceTop = World.Current.Views.Theme.Colors[color] };
        ground.Placement.Fill();
    }

    private static Image Show(string address, float x, float y, float width, float height)
    {
        var image = At<Image>(x, y, width, height);
        image.Sprite = World.Current.Sprites.Get(address);
        return image;
    }

    /// <summary>
    /// Turns a top left corner with y downwards into the position of the center with y upwards. For
    /// x 24, y 450, width 1032 and height 620 that is (540, -760).
    /// </summary>
    private static T At<T>(float x, float y, float width, float height)
        where T : Component, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        var place = thing.Placement;
        // With both anchors on the same corner, SizeDelta is the plain size and does not depend on
        // the size of the page.
        place.AnchorMin = place.AnchorMax = new Vector2(0, 1);
        place.SizeDelta = new(width, height);
        place.AnchoredPosition = new(x + width / 2, -y - height / 2);
        return thing.Add<T>();
    }
}
