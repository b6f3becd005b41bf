/*
 * A snake can carry two figures, one from a cloth and one from a skin, and Figure prefers the
 * cloth's. WearCloth attaches a cloth's figure at once if its prefab is there, while
 * LoadSkinFigure asks ClothLoader for a skin's and SetSpineSkin attaches it when the template
 * arrives. Both go through Attach, which needs m_Head and hides the head sprite.
 */
namespace Game;

/// <summary>Animated figures in place of the head: those of cloths, and those that some skins have.</summary>
public partial class SlitherBody
{
    /// <summary>Another skin may have been put on while a figure was loading.</summary>
    bool m_SpineLoading;
    SceneObject? m_NeckEffectTemp;

    /// <summary>The figure that a cloth brings, and the one that some skins have.</summary>
    public SlitherCloth? SlitherCloth { get; private set; }
    public SlitherCloth? SlitherSkin { get; private set; }
    public SlitherCloth? Figure => SlitherCloth ?? SlitherSkin;

    /// <summary>The change into a cloth was shown.</summary>
    public bool ChangedToCloth { get; set; } = true;

    /// <summary>Takes the figure of the present skin, once it is loaded.</summary>
    public void SetSpineSkin(SceneObject? template)
    {
        // LoadSkinFigure clears the flag for a skin without a figure, so a template that comes
        // late is dropped here.
        if (!m_SpineLoading || template == null || m_SkinInfo == null) return;
        m_SpineLoading = false;
        PoolSpawner.DeSpawn(SlitherSkin?.Owner);
        SlitherSkin = Attach(template, m_SkinInfo);
        SlitherSkin?.Owner.Rotation = -180;
    }

    protected virtual bool HasFigure(SkinInfo skin) => skin.SkinHeadPath != "";

    void LoadSkinFigure(SkinInfo skin)
    {
        m_SpineLoading = HasFigure(skin);
        // The callback compares the skin it was asked for with the one worn now, since loading may
        // end after a change of skin.
        if (m_SpineLoading)
            ClothLoader.Inst?.PreloadSpineSkins(figure => { if (this.Alive() && skin == m_SkinInfo) SetSpineSkin(figure); }, [skin.SkinHeadPath]);
        else
        {
            SlitherSkin?.Owner.Destroy();
            SlitherSkin = null;
        }
    }

    void WearCloth(SkinInfo skin)
    {
        if (ClothLoader.Inst?.GetClothPrefab(skin.ClothHeadPath) is not { } template) return;
        SlitherCloth = Attach(template, skin);
        // The flag starts true, so the effect plays just when a caller has set it to false before,
        // once for each time.
        if (ChangedToCloth) return;
        SlitherCloth?.PlayChangeToClothEffect();
        ChangedToCloth = true;
    }

    SlitherCloth? Attach(SceneObject template, SkinInfo skin)
    {
        if (m_Head == null) return null;
        SceneObject thing = PoolSpawner.Spawn(template, m_Head);
        if (thing.Get<SlitherCloth>() is not { } figure) return null;
        EngineUtilities.SetLayer(thing, m_Head.Layer);
        thing.LocalPosition = thing.LocalPosition with { Y = skin.ClothHeadOffset };
        thing.Scale = new Vector3(skin.ClothScale);
        // ShowHead may have enabled the sprite while a skin's figure was still loading; the figure
        // takes over its drawing order.
        if (m_HeadSprite != null)
        {
            m_HeadSprite.Enabled = false;
            figure.SortingOrder = m_HeadSprite.Order;
        }
        figure.SetAnimation(Accelarating ? Game.SlitherCloth.AnimationType.Run : Game.SlitherCloth.AnimationType.Walk, true);
        WearNeckEffect(figure);
        m_SnapPosition = true;
        return figure;
    }

    void WearNeckEffect(SlitherCloth figure)
    {
        m_NeckEffectTemp?.Destroy();
        m_NeckEffectTemp = null;
        if (figure.m_NeckEffect is not { } template) return;
        // The neck object is reused and the effect under it replaced; Place moves it to
        // m_NeckEffectBodyPoint.
        m_Neck ??= new SceneObject("Neck", Owner);
        m_NeckEffectBodyPoint = figure.NeckEffectBodyPoint;
        m_NeckEffectTemp = template.Copy(m_Neck);
        EngineUtilities.SetLayer(m_NeckEffectTemp, m_Head!.Layer);
    }

    void DropFigure()
    {
        if (SlitherCloth != null) PoolSpawner.DeSpawn(SlitherCloth.Owner);
        SlitherCloth = null;
        m_NeckEffectTemp?.Destroy();
        m_NeckEffectTemp = null;
    }

    static void Animate(SlitherCloth? figure, bool boosting) =>
        figure?.SetLoopAnimation(boosting ? Game.SlitherCloth.AnimationType.Run : Game.SlitherCloth.AnimationType.Walk);
}
