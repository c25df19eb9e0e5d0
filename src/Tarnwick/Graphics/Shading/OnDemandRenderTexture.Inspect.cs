/*
 * Lets developers create or dispose a window-sized texture, and look at or swap a double buffer.
 */
namespace Tarnwick.Graphics.Shading;

public static partial class OnDemandRenderTexture
{
    public sealed partial class ScreenSize : ITAVI
    {
        public void Inspect()
        {
            name.TaviLabel().Switch(IsInitialized, isOn => IsInitialized = isOn).Nl();
            GetIfExists?.Draw(256).Nl();
        }
    }

    public sealed partial class DoubleBuffer : ITAVI
    {
        public void Inspect()
        {
            // Reads the field, because the RenderTextures property would create both textures just
            // by being shown.
            if (_renderTextures is null)
                "Buffers not initialized".TaviLabel().Nl();
            else
                "Render Textures".TaviLabel().Edit_List(_renderTextures).Nl();
            tavi.Click(Swap).Nl();
        }
    }
}
