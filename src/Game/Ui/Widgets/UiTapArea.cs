/*
 * Forwards each pointer event to the matching delegate, without the event's data; a delegate that
 * is null is skipped.
 */
namespace Tovlin.Ui.Widgets;

/// <summary>An area that reports presses, releases and clicks.</summary>
public sealed class UiTapArea : Behaviour, IPointerDown, IPointerUp, IPointerClick
{
    public Action? OnDown;
    public Action? OnUp;
    public Action? OnClick;

    public void OnPointerDown(PointerEvent e) => OnDown?.Invoke();

    public void OnPointerUp(PointerEvent e) => OnUp?.Invoke();

    public void OnPointerClick(PointerEvent e) => OnClick?.Invoke();
}
