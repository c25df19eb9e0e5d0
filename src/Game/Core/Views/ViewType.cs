namespace Tovlin.Core.Views;

/// <summary>A kind of view, known by its name.</summary>
public abstract class BaseViewType(string name) : BaseEnum(name);

/// <summary>A window, screen or dialog. Its name is also the name of its template.</summary>
public class ViewType(string name, bool isFullscreenView) : BaseViewType(name)
{
    public readonly bool IsFullscreenView = isFullscreenView;
}

/// <summary>The layer in which a view lies.</summary>
public enum CanvasType
{
    Window = 0,
    Dialog = 1,
    Tutorial = 2,
    OverTopBar = 3,
}
