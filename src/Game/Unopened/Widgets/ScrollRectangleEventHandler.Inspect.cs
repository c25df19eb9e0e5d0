/*
 * Draws the developer pages of the scroll components, each page adding to the one it inherits. The
 * handler's page finds the scroll view; the animation's page warns about an incomplete setup, then
 * edits direction, speed and, in a foldout, the offsets. The grid's page puts the grid and its
 * target before these. Direction and speed are edited in the very fields that OnFrame reads, so a
 * change affects a running scroll.
 */
using System.Numerics;

namespace Tovlin.Unopened.Widgets;

public partial class ScrollRectangleEventHandler : ITAVI
{
    public virtual void Inspect() => "Scroll Rect".TaviLabel(90).Edit_IfNull(ref scrollRect, Object).Nl();
}

public partial class ScrollRectangleAnimation
{
    public override void Inspect()
    {
        base.Inspect();
        if (scrollRect.Exists() && !scrollRect.Content.Exists())
        {
            "Content of ScrollRect is not assigned".TaviLabel().WriteWarning();
            "Try Get".TaviLabel().Click(() => scrollRect.Content = scrollRect.Object.Children.FirstOrDefault()).Nl();
        }

        // A missing scroll view or content counts as zero here, so only the warnings about the
        // setup appear.
        var place = scrollRect.OrNull()?.Content.OrNull()?.Placement.AnchoredPosition ?? default;
        if (World.Current.Device.IsEditor && place != Vector2.Zero)
            "Anchored Content is not in zero position".TaviLabel().WriteWarning();

        // Everything below reads the placement of the content, which doesn't exist without a
        // scroll view and its content.
        if (!IsSetUp)
        {
            "Component is not yet Setup".TaviLabel().WriteWarning();
            return;
        }

        InspectDirection();
        InspectSpeed();
        if (!"Debug".TaviLabel().IsFoldout().Nl())
            return;
        "Offset".TaviLabel(60).Number(Offset, value => Offset = value).Nl();
        "Target".TaviLabel(60).Number(TargetOffset, value => TargetOffset = value).Nl();
    }

    private void InspectDirection()
    {
        "Direction".TaviLabel(110).Edit_Enum(ref _direction);
        tavi.FullWindow.DocumentationClickOpen("Where the content moves to show later elements: Up when the first is at the top.").Nl();
        if (_direction != GetAutoDirection())
            TwGeneral.F("Auto: {0}", GetAutoDirection()).TaviLabel().Nl();
    }

    private void InspectSpeed()
    {
        "Animation Mode".TaviLabel(110).Edit_Enum(ref _scrollMode);
        // LerpFprDuration has no speed to edit: in a grid, ScrollToElement works it out from
        // distance and duration, so 300 units in 2 seconds give 150.
        var (help, speed) = _scrollMode switch
        {
            AnimationSpeedMode.PortionPerSecond => ("Fast while far away, slower near the target.", "Speed (Portion Per Second)"),
            AnimationSpeedMode.DistancePerSecond => ("The same speed all the way.", "Speed (Cells/Second)"),
            _ => ("Takes the same time, however far it is.", null),
        };
        tavi.FullWindow.DocumentationClickOpen(help).Nl();
        speed?.TaviLabel().ApproxWidth().Edit(ref _speed).Nl();
    }
}

public sealed partial class ScrollRectAnimationForGridLayout
{
    public override void Inspect()
    {
        "Grid".TaviLabel(60).Edit_IfNull(ref _grid, Object).Nl();
        // The target page shows CellSize, which reads the grid, so it has to wait until there is
        // one.
        if (IsSetUp)
            InspectTarget();
        base.Inspect();
    }

    private void InspectTarget()
    {
        if (_scrollMode == AnimationSpeedMode.LerpFprDuration)
            "Duration".TaviLabel(110).Edit(ref _duration).Nl();
        if (TwGeneral.F("Target {0}", IsVertical ? "Row" : "Column").TaviLabel(110).Edit(ref TargetScrollRowOrColumn))
            Animating = true;
        if (TargetScrollRowOrColumn != -1)
        {
            "Jump".TaviLabel().Click(() => JumpToElement(TargetScrollRowOrColumn));
            "Scroll".TaviLabel().Click(() => ScrollToElement(TargetScrollRowOrColumn));
        }

        tavi.Nl();
        TwGeneral.F("Cell Size: {0}", CellSize).TaviLabel().Nl();
    }
}
