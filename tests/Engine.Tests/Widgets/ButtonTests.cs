/*
 * Drives a Button, and a Toggle on the same object, through simulated pointer input in a headless
 * world and compares a log of what the listeners heard. Input that is reported takes effect when
 * the world steps, so tests report, step and then look. The fixture makes a fresh world and a
 * button named Buy, and the world is disposed after the test.
 */
using System.Numerics;
using R3;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Tests.Input;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Widgets;

public sealed class ButtonTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> log = [];
    /// <summary>
    /// Field initialisers run from top to bottom, so the world already exists when this box is made
    /// without being told of one.
    /// </summary>
    private readonly Button button = Stage.Box("Buy", 100, 200, 240, 132).Add<Button>();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Listeners_come_and_go_but_those_of_the_template_stay()
    {
        // A named function, because removal needs an equal delegate; a lambda written a second
        // time would not match.
        void Once() => log.Add("once");

        button.SceneClicked += () => log.Add("scene");
        // Stands before the other listeners on purpose: its exception must neither reach the test
        // nor keep "once" and "stream" from being called.
        button.Clicked += () => throw new InvalidOperationException("on purpose");
        button.Clicked += Once;
        using var stream = button.Clicks.Subscribe(_ => log.Add("stream"));
        world.Tap("Buy");
        Assert.Equal(["scene", "once", "stream"], log);

        log.Clear();
        button.Clicked -= Once;
        world.Tap("Buy");
        button.ClearClicked();
        world.Tap("Buy");
        // The first tap after Once is removed gives scene and stream. ClearClicked then drops the
        // stream as well, so the last tap gives scene alone.
        Assert.Equal(["scene", "stream", "scene"], log);
    }

    [Fact]
    public void Code_can_press_a_button_that_the_player_cannot()
    {
        button.Clicked += () => log.Add("click");
        button.Interactable = false;
        world.TapAt(button.Placement.CanvasPosition);
        Assert.Empty(log);
        button.Press();
        Assert.Equal(["click"], log);
        button.Object.Destroy();
        // Pressing a destroyed button does nothing and does not throw; the log keeps its single
        // entry.
        button.Press();
        Assert.Single(log);
    }

    [Fact]
    public void The_state_of_a_button_follows_the_pointer()
    {
        button.StateChanged += state => log.Add(state.ToString());
        var middle = button.Placement.CanvasPosition;
        var input = world.Input;
        input.ReportMove(middle);
        world.Step();
        Assert.Equal(PointerShape.Hand, input.Shape);
        input.ReportDown(middle);
        world.Step();
        // 500 is far outside the button, which is 132 high, so the held press shows as Normal
        // until the pointer comes back.
        input.ReportMove(middle + new Vector2(0, 500));
        world.Step();
        input.ReportMove(middle);
        world.Step();
        button.Interactable = false;
        input.ReportUp(middle);
        world.Step();
        Assert.Equal(PointerShape.Arrow, input.Shape);
        button.Interactable = true;
        button.Object.SetActive(false);
        // The first five states come from the two moves, the press between them, the return and
        // the disabling. The release adds nothing while disabled. Hovered and Normal follow at
        // once from the last two settings, without a step.
        Assert.Equal("Hovered Pressed Normal Pressed Disabled Hovered Normal", string.Join(' ', log));
    }

    [Fact]
    public void Even_the_shortest_tap_is_animated_and_the_button_returns_to_its_place()
    {
        var panel = new SceneObject("Panel");
        panel.Add<Panel>().Look = new PanelLook { PressDepth = 8 };
        panel.Add<Button>();
        var label = Stage.Box("Label", 0, 10, 50, 20, panel);
        var place = label.Placement.CanvasPosition;

        // Pressed and released within one frame.
        world.Input.ReportDown(Vector2.Zero);
        world.Input.ReportUp(Vector2.Zero);
        var (deepest, largest, lowest) = (0f, 0f, 0f);
        // 40 steps of 0.01 make 0.4 seconds, enough for the whole movement; the extremes are kept
        // because the end state alone would not show it.
        for (var i = 0; i < 40; i++)
        {
            world.Step(0.01);
            deepest = Math.Max(deepest, panel.Get<Panel>()!.Pressed);
            largest = Math.Max(largest, panel.Placement.CanvasBounds().Width);
            lowest = Math.Min(lowest, label.Placement.CanvasPosition.Y - place.Y);
        }

        Assert.Equal((1, -8), (deepest, lowest));
        // The panel is 100 wide at rest, so it swells by about 4 percent on the way.
        Assert.InRange(largest, 103.5f, 104.1f);
        Assert.Equal((0, 100), (panel.Get<Panel>()!.Pressed, panel.Placement.CanvasBounds().Width));
        Assert.Equal(place, label.Placement.CanvasPosition);
    }

    [Fact]
    public void A_toggle_reports_only_real_changes()
    {
        var toggle = button.Object.Add<Toggle>();
        toggle.Mark = new("Mark", button.Object);
        toggle.ValueChanged += isOn => log.Add(isOn ? "on" : "off");
        world.Tap("Buy");
        // The tap has already switched it on, so this sets the same value and must not be
        // reported.
        toggle.IsOn = true;
        Assert.True(toggle.Mark.IsActive);
        toggle.IsOn = false;
        Assert.False(toggle.Mark.IsActive);
        toggle.Interactable = false;
        world.TapAt(button.Placement.CanvasPosition);
        Assert.Equal(["on", "off"], log);
    }

    [Fact]
    public void A_button_that_gets_a_new_parent_while_it_is_animated_keeps_its_size()
    {
        world.Tap("Buy");
        world.Step(0.08);
        Assert.NotEqual(240, button.Placement.CanvasBounds().Width);
        // The new parent comes in the middle of the animation, while the scale is not one. If that
        // passing scale were taken for the resting one, the button would keep a wrong size.
        button.Object.SetParent(new("Elsewhere"));
        world.Run(1);
        Assert.Equal(Vector3.One, button.Placement.LocalScale);
        Assert.Equal(240, button.Placement.CanvasBounds().Width, 3);
    }
}
