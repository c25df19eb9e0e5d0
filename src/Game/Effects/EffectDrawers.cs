/*
 * Ties effect components to drawer classes that have no body of their own; the type given in each
 * attribute is all they add to their base class. As that link is a typeof and not a string,
 * renaming or removing a component without adapting its drawer breaks the build.
 */
using Tarnwick.Graphics.Procedural;

namespace Tovlin.Effects;

// Name the components that an authoring tool would draw. The game itself doesn't use these classes.
[TAVI_Inspector_Override(typeof(InvisibleUIGraphic))]
internal sealed class InvisibleUIGraphicDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(OldInvisibleUIGraphic))]
internal sealed class OldInvisibleUIGraphicDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(RoundedGraphic))]
internal sealed class RoundedGraphicDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(UI_BlurTransitionSimple))]
internal sealed class UI_BlurTransitionSimpleDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(Singleton_ScreenBlur))]
internal sealed class Singleton_ScreenBlurDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(Singleton_SpecialEffectShaders))]
internal sealed class Singleton_SpecialEffectShadersDrawer : TAVI_Inspector_Override;

[TAVI_Inspector_Override(typeof(Singleton_CameraOperatorGodMode))]
internal sealed class Singleton_CameraOperatorGodModeDrawer : TAVI_Inspector_Override;
