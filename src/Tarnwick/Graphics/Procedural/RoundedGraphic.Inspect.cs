/*
 * Draws the inspector page of a rounded graphic. Inspect first records the graphic in the world's
 * Page, because module rows find their target there, then draws corners, material and position
 * data unless something on the page is entered, and then the list of modules. Edits of the list
 * are written back to ConfigStd, and a change on the page asks for a new mesh. Page also collects
 * the materials of inspected graphics, to offer them for others.
 */
namespace Tarnwick.Graphics.Procedural;

public sealed partial class RoundedGraphic : ITAVI
{
    private const string Info =
        "Rounded Graphic component provides additional data to pixel perfect UI shaders. Those shaders will often not display correctly "
        + "in the scene view. Also they may be tricky at times so take note of all the warnings and hints that my show in this inspector. "
        + "When Canvas is set To ScreenSpace-Camera it will also provide adjustive softening when scaled";

    private readonly tavi.CollectionInspectorMeta _modulesInspectorMeta = new("Modules");
    private readonly tavi.EnterExitContext _enteredContent = new();

    /// <summary>The graphic whose page is being drawn. The rows of its modules change this graphic.</summary>
    public static RoundedGraphic? inspected => World.Current.Slot<Page>().Inspected;

    /// <summary>Draws a button that replaces a shared material by a copy.</summary>
    public static ChangesToken ClickDuplicate(ref Material material, string? newName = null, string folder = "Materials")
    {
        var isClicked = Icon.Copy.Click(TwGeneral.F("Create Instance of {0}", material.Name), 26);
        // Only the caller's variable gets the copy; InspectForMakers hands it on to the Material
        // property.
        if (isClicked)
            material = new(material) { Name = newName ?? material.Name };
        return isClicked;
    }

    public void Inspect()
    {
        World.Slot<Page>().Inspected = this;
        using var context = _enteredContent.StartContext();
        var changed = tavi.ChangeTrackStart();
        tavi.FullWindow.DocumentationClickOpen(Info, "About Rounded Graphic").Nl();
        if (!_enteredContent.IsAnyEntered)
        {
            InspectCorners();
            InspectMaterial();
            InspectPositionData();
        }

        "Maskable".TaviLabel(90).Switch(Maskable, isOn => Maskable = isOn).Nl();
        "Raycast Target".TaviLabel(90).Switch(CatchesPointer, isOn => CatchesPointer = isOn).Nl();
        // Activation decodes the modules from ConfigStd again, and deactivation encodes them only
        // in the editor, so an edit is stored here at once.
        if (_modulesInspectorMeta.Enter_List(_modules).Nl())
            ConfigStd = Encode().CfgData;
        if (changed)
            SetVerticesDirty();
    }

    private void InspectCorners()
    {
        // The setter of LinkedCorners updates only the material in use at that moment, so the
        // keyword is set again here for a material assigned later.
        TwEngine.SetShaderKeyword(Material, UNLINKED_VERTICES, !LinkedCorners);
        tavi.Through(LinkedCorners, isOn => LinkedCorners = isOn, (ref isOn) => tavi.Toggle(ref isOn, Icon.Link, Icon.UnLinked)).Nl();
        // The edit writes into the array and bypasses the property's setter, so the mesh is
        // renewed by the change check at the end of Inspect. Linked corners give one row, unlinked
        // ones four rows named after Corner.
        for (var i = 0; i < RoundedCournersPixels.Length; i++)
            (LinkedCorners ? "Courners" : $"{(Corner)i}").TaviLabel(70).Edit(ref RoundedCournersPixels[i], 0, MaxCourner).Nl();
    }

    private void InspectMaterial()
    {
        var seen = World.Slot<Page>().Materials;
        // Destroyed materials are removed first, so that they aren't offered.
        seen.RemoveAll(static material => !material.Exists());
        if (Material is not null)
            TwGeneral.AddIfNew(seen, Material);
        // The choice appears only if there is another material to pick. Without a current
        // material, any remembered one counts.
        if (seen.Exists(other => other != Material))
            tavi.Through(Material!, material => Material = material, (ref material) => tavi.Select(ref material, seen)).Nl();
        tavi.Through(Material, material => Material = material, (ref material) => "Material".TaviLabel(60).Edit(ref material)).Nl();
        if (World.Device.IsEditor && Material is { } own)
            InspectForMakers(own);
        tavi.Through(Color, color => Color = color, (ref color) => "Color".TaviLabel(90).Edit(ref color)).Nl();
    }

    /// <summary>Draws controls for developers, to rename the material, copy it or change its shader.</summary>
    private void InspectForMakers(Material material)
    {
        tavi.Through<string?>(material.Name, name => material.Name = name ?? "", (ref name) => "Name".TaviLabel(60).EditDelayed(ref name));
        tavi.Through(material, copy => Material = copy, (ref copy) => ClickDuplicate(ref copy)).Nl();
        ("Material is not saved as asset. Click COPY next to it to save as asset. "
            + "Or Click 'Refresh' to find compatible materials in your assets ").TaviLabel().WriteHint();
        tavi.Through(
            material.Effect, shader => material.Effect = shader,
            (ref shader) => "Shader".TaviLabel(60).Select(ref shader, CompatibleShaders));
        if (Shading.ShaderTags.ShaderTip.Get(material) is { Length: > 0 } tip)
            tavi.FullWindow.DocumentationClickOpen(tip, "Tip from shader tag");
        // Drops the cached list, so the next read of CompatibleShaders looks the shaders up again.
        Icon.Refresh.Click(World.Slot<Known>().Forget, "Refresh compatible Shaders list").Nl();
    }

    private void InspectPositionData()
    {
        if (feedPositionData)
        {
            "Position Data".TaviLabel().Switch(feedPositionData, isOn => feedPositionData = isOn).Nl();
            tavi.Through(PositionData, type => PositionData = type, (ref type) => "Position: ".TaviLabel(60).Edit_Enum(ref type));
            tavi.FullWindow.DocumentationClickOpen(
                "Shaders that use position data often don't look right in the scene view.", "Camera dependancy warning").Nl();
        }

        // The button is drawn only while the sizes differ, because && stops before Click.
        if (Sprite is not null && Placement.Size != SpriteRect.Size && Icon.Size.Click("Set Native Size").Nl())
            Placement.SizeDelta = SpriteRect.Size;
    }

    /// <summary>
    /// Kept in a slot of the world, so the pages of different graphics share it.
    /// </summary>
    private sealed class Page
    {
        public RoundedGraphic? Inspected { get; set; }

        public List<Material> Materials { get; } = [];
    }
}
