/*
 * Checks the small scene helpers of TwEngine: finding components, fading, placing, visibility,
 * number keys and shader keywords. The tests are independent, each with a World of its own that
 * must exist before scene objects are made. Several of them pass null or destroyed objects, which
 * the helpers have to accept without an exception.
 */
using System.Numerics;

namespace Tarnwick.Tests.Foundation.Scenes;

public class SceneHelperTests
{
    private interface IShines;

    private sealed class Torch : Component, IShines;

    [Fact]
    public void An_interface_is_found_on_the_same_object_until_that_is_destroyed()
    {
        using var world = new World();
        var image = new SceneObject("hall").Add<Image>();
        var lamp = image.Object.Add<Torch>();
        Assert.Same(lamp, TwEngine.TryGetInterfaceFrom<IShines>(image));
        Assert.Null(TwEngine.TryGetSceneObjectFromObj("text"));
        // The variable image still refers to a C# object after this, so the helper must check for
        // destruction and not just for null.
        TwEngine.DestroyWhatever(image.Object);
        Assert.Null(TwEngine.TryGetInterfaceFrom<IShines>(image));

        List<object?> things = ["a", image, null, new SceneObject("alive")];
        // The null and the destroyed image go; a plain string counts as present.
        TwEngine.RemoveEmpty(things);
        Assert.Equal(2, things.Count);
    }

    [Fact]
    public void Pictures_that_have_faded_out_are_switched_off()
    {
        using var world = new World();
        var image = new SceneObject("picture").Add<Image>();
        Assert.True(TwEngine.TrySetAlpha_DisableSceneObjectIfZero(image, 0.011f));
        Assert.True(image.Object.IsActive);
        // An alpha of 0.01 already counts as zero, whereas 0.011 did not. The null in the list is
        // skipped.
        TwEngine.TrySetAlpha_DisableSceneObjectIfZero([null, image], 0.01f);
        Assert.False(image.Object.IsActive);
        TwEngine.TrySetColor_RGB(image, Color.Black);
        // Setting the colour keeps the alpha of 0.01.
        Assert.Equal(Color.Black.WithAlpha(0.01f), image.Color);
        Assert.False(TwEngine.TrySetAlpha((Image?)null, 1));
    }

    [Fact]
    public void Anchors_and_pivots_can_be_changed_without_moving_the_object()
    {
        using var world = new World();
        var rect = new SceneObject("box").Placement;
        rect.SizeDelta = new(100, 50);
        rect.AnchoredPosition = new(30, 40);
        TwEngine.SetPivotTryKeepPosition(rect, 0, 0);
        // The centre was at (30, 40), so the lower left corner is at (30 - 50, 40 - 25) = (-20,
        // 15).
        Assert.Equal(new Vector3(-20, 15, 0), rect.LocalPosition);
        TwEngine.SetAnchorsKeepPosition(rect, Vector2.Zero, Vector2.Zero);
        Assert.Equal(new Vector2(-20, 15), rect.CanvasPosition);
    }

    [Fact]
    public void A_point_on_the_edge_of_the_screen_counts_as_visible()
    {
        using var world = new World();
        (Vector3 Place, bool IsSeen)[] cases = [(new(5.4f, -9.6f, 99), true), (new(5.41f, 0, 0), false), (new(0, 9.7f, 0), false)];
        // The view reaches 5.4 to the side and 9.6 down, edges included; the depth of 99 plays no
        // part.
        Assert.All(cases, c => Assert.Equal(c.IsSeen, TwEngine.IsInCameraViewArea(Camera.Main, c.Place)));
    }

    [Fact]
    public void Of_several_digit_keys_the_lowest_counts()
    {
        using var world = new World();
        world.Input.ReportKey(Key.Digit7, true);
        world.Input.ReportKey(Key.Digit3, true);
        world.Step();
        Assert.Equal(3, TwEngine.NumericKeyDown());
        // Both keys are still held, but they went down in an earlier frame, so the answer is -1.
        world.Step();
        Assert.Equal(-1, TwEngine.NumericKeyDown());
    }

    [Fact]
    public void Only_one_of_two_keywords_is_on()
    {
        using var world = new World();
        TwEngine.ToggleShaderKeywords(true, "DAY", "NIGHT");
        // Switching to NIGHT must also take DAY away, which the first call had set.
        TwEngine.ToggleShaderKeywords(false, "DAY", "NIGHT");
        Assert.Equal(["NIGHT"], world.Materials.Keywords);
    }
}
