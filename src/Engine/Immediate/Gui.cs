using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Immediate.Nodes;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Immediate;

/// <summary>
/// Immediate-mode controls above the scene: for tools, not for players. A host overrides <see cref="Behaviour.OnGui"/> and calls all its
/// controls again in each pass. The calls build a tree, which is laid out at the end of the pass, so a pass may differ from the one before
/// it. Input is tested against this tree. In the next pass, the call of the control that it hit returns the result. Positions are counted
/// from the upper left corner, y goes down.
/// </summary>
public sealed partial class Gui : IDisposable
{
    /// <summary>Canvas units per unit of this class. One unit is a pixel in a window of 540 × 960.</summary>
    public const float CanvasUnits = 2;

    private readonly World world;
    private readonly List<GuiLayer> layers = [];
    private readonly Dictionary<(object? Owner, Type Kind), int> counts = [];
    private readonly List<(Vector2 From, Vector2 To, Color Color, float Width)> sketches = [];
    private GuiGroup? openGroup;
    private bool isTreeCurrent;

    internal Gui(World world)
    {
        this.world = world;
        Texts = new(world);
        Typing = new(this, world);
    }

    public GuiSkin Skin { get; } = new();

    public Vector2 ScreenSize => world.CanvasSize / CanvasUnits;

    public GuiPass Pass { get; private set; }

    /// <summary>Whether the user has changed or pressed a control of the current host. Reset for each host.</summary>
    public bool Changed { get; set; }

    /// <summary>Multiplies the colours of all controls that the host calls after it in this pass.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// Colours the bodies of the controls that follow. A transparent colour hides the bodies, but not their texts and pictures.
    /// </summary>
    public Color BackgroundColor { get; set; } = Color.White;

    /// <summary>Scales the windows and areas that follow in this pass.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The tooltip of the control under the pointer; empty if there is none.</summary>
    public string ToolTip => Hovered?.ToolTip ?? "";

    internal GuiTexts Texts { get; }

    internal GuiMarks Marks { get; } = new();

    internal GuiTyping Typing { get; }

    /// <summary>All controls and groups of the latest pass, in the order of their calls.</summary>
    internal IEnumerable<GuiNode> Nodes => layers.SelectMany(layer => layer.WithAllBelow());

    /// <summary>Draws a line with round ends over the scene, for this frame only.</summary>
    public void Sketch(Vector2 canvasFrom, Vector2 canvasTo, Color color, float canvasWidth = CanvasUnits) =>
        sketches.Add((FromCanvas(canvasFrom), FromCanvas(canvasTo), color, canvasWidth / CanvasUnits));

    public void Dispose()
    {
        Texts.Dispose();
        Marks.Dispose();
    }

    internal Vector2 FromCanvas(Vector2 point) => ScreenSize / 2 + point * new Vector2(1, -1) / CanvasUnits;

    internal Vector2 ToCanvas(Vector2 point) => (point - ScreenSize / 2) * new Vector2(1, -1) * CanvasUnits;

    internal void Step()
    {
        isTreeCurrent = false;
        HandleInput();
        Run(GuiPass.Repaint);
        Paint();
    }

    /// <summary>
    /// Runs one host's pass. Afterwards all groups are closed and all settings are reset, even if the host has thrown an exception.
    /// </summary>
    internal void Visit(Behaviour host)
    {
        try
        {
            host.OnGui();
        }
        catch (ExitGuiException)
        {
            // The host has ended its pass early on purpose.
        }
        finally
        {
            (openGroup, nextName) = (null, null);
            (Changed, Tint, BackgroundColor, Scale) = (false, Color.White, Color.White, 1);
        }
    }

    private void Run(GuiPass pass)
    {
        Pass = pass;
        layers.Clear();
        counts.Clear();
        world.Behaviours.StepGui();
        foreach (var layer in layers)
            layer.Arrange();
        Typing.AfterPass();
        Hovered = isPointerIn ? NodeAt(Pointer) : null;

        // The page may change half-way through an event pass. Its tree is then incomplete and can't be used for the next input.
        isTreeCurrent = pass != GuiPass.Event;
    }

    private void Paint()
    {
        (Marks.Scale, Marks.Clip) = (1, new(0, 0, ScreenSize.X, ScreenSize.Y));
        foreach (var (from, to, color, width) in sketches)
            Marks.Line(from, to, color, width);
        sketches.Clear();
        foreach (var layer in layers)
            layer.Paint(Marks);
        if (Marks.Show())
            world.RequestDraw();
        Texts.Sweep();
    }

    private GuiNode? NodeAt(Vector2 point)
    {
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            if (layers[i].At(point / layers[i].Scale) is { } node)
                return node;
        }

        return null;
    }

    private T Add<T>(T node)
        where T : GuiNode
    {
        // Controls outside any window or area start in the corner of the screen.
        openGroup ??= Open(new GuiLayer(this, new Rect(0, 0, ScreenSize.X, ScreenSize.Y), Scale));
        node.Id = Count(openGroup.Id.Owner, typeof(T));
        openGroup.Add(node);
        return node;
    }

    private GuiLayer Open(GuiLayer layer, object? owner = null)
    {
        layer.Id = Count(owner, typeof(GuiLayer));
        layers.Add(layer);
        openGroup = layer;
        return layer;
    }

    private GuiId Count(object? owner, Type kind)
    {
        var id = NextId(owner, kind);
        counts[(owner, kind)] = id.Number + 1;
        return id;
    }

    private GuiId NextId(object? owner, Type kind) => new(owner, kind, counts.GetValueOrDefault((owner, kind)));

    /// <summary>Closes the innermost group of a kind, and all groups that are still open inside it.</summary>
    private void Close<T>()
        where T : GuiGroup
    {
        if (openGroup?.Nearest<T>() is { } group)
            openGroup = group.Parent;
    }
}
