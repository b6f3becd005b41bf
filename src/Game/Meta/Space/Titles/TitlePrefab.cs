/*
 * Draws a title's art beside a name and reserves layout space for it. SetData measures the name,
 * sizes the layout element, then replaces the earlier copy with one from MakeArt, which can also
 * be called statically for another parent.
 */
namespace Game;

/// <summary>A player's title beside the name, as large as the name asks for.</summary>
public class TitlePrefab : Component
{
    public const string TitlePrefabBig = "TitlePrefabBig", TitlePrefabSmall = "TitlePrefabSmall";

    /// <summary>The sizes in which titles are drawn.</summary>
    public const float BigW = 512, BigH = 256, SmallW = 128, SmallH = 128;

    const int c_HighestName = 50;

    public TitlePrefabType m_Type;
    public LayoutElement m_LayoutElement;

    TitleConfigInfo? m_ConfigInfo;
    SceneObject? m_TitlePrefabInst;

    public static SceneObject? MakeArt(TitleConfigInfo title, bool big, SceneObject parent) =>
        new DynamicPrefab("Titles/" + (big ? title.Prefab_Big : title.Prefab_Small)).gameObject?.Copy(parent);

    public void SetData(TitleConfigInfo configInfo, Text? userNameText)
    {
        // A title already shown is not built again; on the first call m_ConfigInfo is null, which
        // equals no ID.
        if (m_ConfigInfo?.Id == configInfo.Id || m_Type == TitlePrefabType.None) return;
        m_ConfigInfo = configInfo;
        bool big = m_Type == TitlePrefabType.Big;
        // A name 60 high counts as 50, so height is 75; big art then gets scale 112.5 / 256 ≈ 0.44
        // and width 150, small art 82.5 / 128 ≈ 0.64 and width 75.
        float height = Math.Min((int)(userNameText?.Owner.Size.Y ?? c_HighestName), c_HighestName) * 1.5f;
        float scale = big ? height * 1.5f / BigH : height * 1.1f / SmallH;
        (m_LayoutElement.PreferredWidth, m_LayoutElement.PreferredHeight) = (height * (big ? BigW / BigH : SmallW / SmallH), height);
        m_TitlePrefabInst?.Destroy();
        m_TitlePrefabInst = MakeArt(configInfo, big, Owner);
        m_TitlePrefabInst?.AnchoredPosition = new Vector2(big ? scale * BigW / 2 : 0, 0);
        m_TitlePrefabInst?.Scale = new Vector3(scale);
    }
}
