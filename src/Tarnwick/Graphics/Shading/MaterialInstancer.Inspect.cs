/*
 * Lets a developer choose the source material of an Unmanaged instancer; the field is shown only
 * while no material exists.
 */
namespace Tarnwick.Graphics.Shading;

public static partial class MaterialInstancer
{
    public sealed partial class Unmanaged : ITAVI
    {
        public void Inspect()
        {
            if (!sourceMaterial.Exists())
                tavi.Through(
                    sourceMaterial, value => sourceMaterial = value, (ref value) => "Source Material".TaviLabel(90).Edit(ref value)).Nl();
        }
    }
}
