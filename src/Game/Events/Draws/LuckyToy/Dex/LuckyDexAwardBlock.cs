namespace Game;

/// <summary>Looks that belong together, under their name. It fades as it slides into view and out of it.</summary>
public class LuckyDexAwardBlock : UIMaskItem
{
    const float c_FadeSeconds = .5f;

    public Text m_NameText;
    public SceneObject m_NewMark, m_Items;
    public LuckyDexAwardItem m_AwardItemPrefab;

    Tween m_Fade;

    public void SetInfos(int[] ids, string blockName, float newTime)
    {
        m_NameText.Value = blockName;
        m_NewMark.SetActive(UtcTimeStamp.Now < newTime);
        m_Items.Fill(m_AwardItemPrefab, ids, static (item, id) => item.SetInfo(id));
    }

    public override void OnVisibleInUIMask() => Fade(visible: true);
    public override void OnInvisibleInUIMask() => Fade(visible: false);

    void Fade(bool visible)
    {
        ValidateCanvasGroup();
        m_Fade.Kill();
        (m_Alpha.Alpha, m_Alpha.BlocksPointers) = (visible ? 0 : 1, visible);
        m_Fade = m_Alpha.FadeTo(visible ? 1 : 0, c_FadeSeconds);
    }
}
