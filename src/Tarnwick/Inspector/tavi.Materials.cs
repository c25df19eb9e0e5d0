/*
 * Draws fields for picking the name of a material property and for editing a material's values.
 * The Select_or_edit_ methods change only the caller's variable and don't write to the material.
 * MaterialToken does write to it: each of its methods reads the current value into a local, lets a
 * widget change that local, and hands OnChanged an action that stores it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

// Edits the values of a material. Only an authoring tool can list their names, so they must be typed in the game.
public static partial class tavi
{
    public static ChangesToken Select_or_edit_ColorProperty([AllowNull] ref string property, Material? material) =>
        SelectOrTypeName(ref property, TwEngine.GetColorProperties(material));

    /// <summary>
    /// The label is written before the argument of Then is evaluated, so it appears ahead of the
    /// field.
    /// </summary>
    public static ChangesToken Select_or_edit_ColorPropertyName(this TextLabel name, [AllowNull] ref string property, Material? material) =>
        name.Write().Then(Select_or_edit_ColorProperty(ref property, material));

    public static ChangesToken Select_or_edit_TexturePropertyName([AllowNull] ref string property, Material? material) =>
        SelectOrTypeName(ref property, TwEngine.MyGetTexturePropertiesNames(material));

    public static ChangesToken Select_or_edit_TexturePropertyName(
        this TextLabel name, [AllowNull] ref string property, Material? material) =>
        name.Write().Then(Select_or_edit_TexturePropertyName(ref property, material));

    /// <summary>
    /// Unlike the methods for names, this has no text field to fall back on when the list is empty.
    /// </summary>
    public static ChangesToken Select_or_edit_TextureProperty([AllowNull] ref ShaderProperty.TextureValue property, Material material) =>
        Select(ref property, ShaderProperty.MyGetTextureProperties_Editor(material), allowInsert: false);

    public static MaterialToken TaviToken(this Material mat) => new(mat);

    /// <summary>
    /// An empty list of names leads to a plain text field, so a name can still be entered; a single
    /// known name is enough to get the selection.
    /// </summary>
    private static ChangesToken SelectOrTypeName([AllowNull] ref string property, List<string> names) =>
        names.Count > 0 ? Select(ref property, names) : Edit(ref property);

    /// <summary>Draws fields for the values of a material. The material is only written when something has changed.</summary>
    public sealed class MaterialToken(Material mat)
    {
        /// <summary>
        /// The token keeps no values besides this, so each call shows what the material holds at
        /// that moment.
        /// </summary>
        public readonly Material material = mat;

        public ChangesToken Edit_Texture(string name) => Edit_Texture(name, name);

        /// <summary>Draws only the label of a texture, since textures can't be chosen in the game.</summary>
        public ChangesToken Edit_Texture(string name, string display)
        {
            var id = ValueNames.IdOf(name);
            var texture = material.GetTexture(id);
            display.TaviLabel().ApproxWidth().Write();
            // The prefix is needed because a bare Edit would be looked up among the token's own
            // methods.
            return tavi.Edit(ref texture).OnChanged(() => material.Set(id, texture));
        }

        public ChangesToken Edit(string keyword)
        {
            // The keyword serves as its own label, and its state is handled as a bool that is
            // switched on or off.
            var on = material.HasKeyword(keyword);
            return keyword.TaviLabel().ToggleIcon(ref on).OnChanged(() => material.SetKeyword(keyword, on));
        }

        public ChangesToken Edit(ShaderProperty.FloatValue property, string? name = null)
        {
            var value = ShaderProperty.Get(material, property);
            // The action captures the variable, not its value at this point. If the field changes
            // 0.5 to 0.7, Edit writes 0.7 into the local first, and the action then stores 0.7.
            return WideLabel(property, name).Edit(ref value).OnChanged(() => ShaderProperty.Set(material, property, value));
        }

        /// <summary>
        /// The name has no default because the limits after it are required; pass null to show the
        /// property's own name.
        /// </summary>
        public ChangesToken Edit(ShaderProperty.FloatValue property, string? name, float min, float max)
        {
            var value = ShaderProperty.Get(material, property);
            return Label(property, name)
                .ApproxWidth()
                .Edit(ref value, min, max)
                .OnChanged(() => ShaderProperty.Set(material, property, value));
        }

        public ChangesToken Edit(ShaderProperty.ColorFloat4Value property, string? name = null)
        {
            var value = ShaderProperty.Get(material, property);
            return WideLabel(property, name).Edit(ref value).OnChanged(() => ShaderProperty.Set(material, property, value));
        }

        public ChangesToken Edit(ShaderProperty.VectorValue property, string? name = null)
        {
            var value = ShaderProperty.Get(material, property);
            return Label(property, name).Edit(ref value).OnChanged(() => ShaderProperty.Set(material, property, value));
        }

        public ChangesToken Edit(ShaderProperty.TextureValue property, string? name = null)
        {
            var value = ShaderProperty.Get(material, property);
            return WideLabel(property, name).Edit(ref value).OnChanged(() => ShaderProperty.Set(material, property, value));
        }

        /// <summary>
        /// Null and an empty string both fall back to the property's text; a name of spaces is kept
        /// as it is.
        /// </summary>
        private static TextLabel Label(ShaderProperty.BaseShaderPropertyIndex property, string? name) =>
            (string.IsNullOrEmpty(name) ? property.ToString() : name).TaviLabel();

        /// <summary>
        /// The width grows with the text: a label of 4 characters gets 4 times letterSizeInPixels,
        /// and a null label gets 0.
        /// </summary>
        private static TextLabel WideLabel(ShaderProperty.BaseShaderPropertyIndex property, string? name)
        {
            var label = Label(property, name);
            return label with { width = (label.label?.Length ?? 0) * letterSizeInPixels };
        }
    }
}
