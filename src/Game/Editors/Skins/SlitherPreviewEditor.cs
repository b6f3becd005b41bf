using SnakeEditor;

namespace Game;

/// <summary>A swaying snake in a skin that only the editor knows, drawn as in a match.</summary>
public class SlitherPreviewEditor : SlitherPreview
{
    public void SetSkinInfo(SkinEditInfo info, float animatingTime)
    {
        int shown = Math.Clamp(info.currentSelectBodyIndex, 0, info.bodys.Count - 1);
        BodyParam body = info.bodys[shown].body;
        EditorFileSelector.Register(info.head.textureName, info.head.povit);
        EditorFileSelector.Register(body.tail.tailSpriteName, new Vector2(.5f));
        SkinkResourceFloder atlas = SkinSource.Inst.GetSkinFolder(body.atlasId) ?? SkinSource.Inst.AllAtlasList[0];
        SetSkinInfo(info.GetSkinInfo(shown), animatingTime, new Sprite(atlas.path, atlas.AtlasTexture));
    }

    /// <param name="atlas">Null takes the game's own, by the number in the row.</param>
    public void SetSkinInfo(SkinInfo info, float animatingTime, Sprite? atlas = null)
    {
        ((SlitherNodeBodyEditor)SlitherBody).SetSkinInfo(info, atlas);
        UpdateBody(animatingTime);
        SlitherBody.SetBody(m_BodyPoints);
        SlitherBody.SortingOrder = c_Order;
        SlitherBody.ForceUpdateMesh();
    }
}

/// <summary>A body that takes its rows, and its atlas, as they are handed to it.</summary>
public class SlitherNodeBodyEditor : SlitherNodeBody
{
    public void SetSkinInfo(SkinInfo skin, Sprite? atlas)
    {
        Wear(skin, skin.BaseBodyInfo, GameMessages.TeamType.None);
        m_Atlas = atlas ?? m_Atlas;
    }
}

/// <summary>The wardrobe's carousel, with the skins of a series.</summary>
public class SlithersSliderEditor : SlithersSlider
{
    SnakeConfigData mConfig = new();

    public void SetEditInfo(SnakeConfigData config)
    {
        mConfig = config;
        SetSkinInfo(config.GetStoreList());
    }

    protected override void Show(SlitherPreviewInfo item, SlitherPreview preview) =>
        ((SlitherPreviewEditor)preview).SetSkinInfo(mConfig.skins[item.info.id], item.previewTime);
}
