/*
 * Shows the storage remembered for each cached sound name, and keeps the selected entry in
 * _inspectedId between calls.
 */
namespace Tovlin.Device.Sounds;

public sealed partial class SoundAssetReferences : ITAVI
{
    private int _inspectedId = -1;

    public void Inspect() => "Sounds".TaviLabel().Edit_Dictionary(_cachedIds, ref _inspectedId).Nl();
}
