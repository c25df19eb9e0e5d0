using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Widgets;

/// <summary>An invisible graphic that catches the pointer over its rectangle.</summary>
public class TapTarget : Graphic
{
    protected internal override bool HasPicture => false;

    protected internal override void Draw(in DrawContext context)
    {
    }
}
