/*
 * Fills the notice with a pendant's icon, name and quality frame, found by the id that
 * ExpireNotice passes on; an unknown id leaves the template as it is.
 */
namespace Game;

/// <summary>A pendant has run out.</summary>
public class PendanExpireUI : ExpireNotice, IExample
{
    public Text m_NameTxt;

    /// <summary>The frame, by quality.</summary>
    public UIStateImage m_StateImage;

    protected override void ShowInfo(int id)
    {
        if (LocalResources.HangWidgetTable.Find(id) is not { } pendant) return;
        m_SkinImg.Sprite = SpriteSource.Inst.FindSprite(pendant.Icon);
        m_StateImage.State = pendant.Quality;
        m_NameTxt.Value = pendant.Name;
    }

    void IExample.ShowExample() => ShowInfo(LocalResources.HangWidgetTable[^1].Id);
}
