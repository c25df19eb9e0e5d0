/*
 * Draws the developer pages of both tap targets; their switch shows CatchesPointer and writes a
 * change straight back to the component.
 */
namespace Tovlin.Unopened.Effects;

public sealed partial class InvisibleUIGraphic : ITAVI
{
    public void Inspect() => "Raycast Target".TaviLabel().Switch(CatchesPointer, isOn => CatchesPointer = isOn).Nl();
}

public sealed partial class OldInvisibleUIGraphic : ITAVI
{
    public void Inspect()
    {
        "Raycast Target".TaviLabel().Switch(CatchesPointer, isOn => CatchesPointer = isOn).Nl();
        "Deprecated".TaviLabel().WriteWarning();
    }
}
