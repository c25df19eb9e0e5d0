using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Widgets;

/// <summary>A graphic without a picture: it catches the pointer over its rectangle and is never seen.</summary>
public class TapTarget : Graphic
{
    protected internal override bool HasPicture => false;

    protected internal override void Draw(in DrawContext context)
    {
    }
}
