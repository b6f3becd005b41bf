/*
 * Lets the pattern of a game skin be viewed and thinned out entry by entry. ShowSkin copies the
 * chosen skin, Draw dresses the preview snake and fills one row per entry, and a row's delete
 * button calls back to Delete, which shortens the copy and draws again. The index and count arrays
 * hold one value per entry, while the speed, frame and height columns go by segments; FirstSegment
 * leads from one numbering to the other.
 */
namespace Game;

/// <summary>Shows how one of the game's own skins is made: the entries of its pattern, beside a snake. Leaving entries out changes no table.</summary>
public class SnakeSkinMaker : UIEventListener
{
    public const string SceneName = "SnakeSkinMaker";

    public Dropdown m_Skins;
    public SlitherPreviewEditor m_SlitherPreview;
    public SceneObject m_Nodes;

    /// <summary>The pictures are numbered in each atlas anew.</summary>
    public Text m_Atlas;
    public SnakeSkinMakerNobeItem m_Node;

    SkinInfo m_SkinInfo = new();
    BodyInfo m_BodyInfo = new();
    float m_PreviewSlitherTime;

    public static bool IsSnakeSkinMaker => Scenes.Active.Name == SceneName;

    /// <summary>
    /// ShowSkin takes a position in this filtered list, not a skin's id, so the dropdown has to be
    /// filled from the same list.
    /// </summary>
    static List<SkinInfo> Skins => LocalResources.SkinTable.FindAll(static skin => !ClothManager.IsCloth(skin) && skin.BaseBodyInfo != null);

    public void ShowSkin(int index)
    {
        m_SkinInfo = Columns.Copy<SkinInfo>(Skins[index]);
        // The copied skin and m_BodyInfo share one body object, so what Delete changes there is
        // also what the preview wears.
        m_SkinInfo.BaseBodyInfo = m_BodyInfo = Columns.Copy<BodyInfo>(Skins[index].BaseBodyInfo!);
        Draw();
    }

    protected override void OnStart()
    {
        m_Skins.SetOptions(Skins.Select(static skin => $"{skin.Id} {skin.Name}"));
        ShowSkin(0);
    }

    protected override void OnFrame() => m_SlitherPreview.UpdateBody(m_PreviewSlitherTime += Clock.Delta);

    void Delete(int index)
    {
        // The last entry stays, so the pattern never becomes empty.
        if (m_BodyInfo.SkinIndexArray.Length < 2) return;
        // With counts 1, 2, 3, deleting entry 1 gives first 1, count 2 and all 6, so segments 1
        // and 2 are cut out. This must be worked out before SkinCountArray loses its entry below.
        int first = FirstSegment(index), count = FirstSegment(index + 1) - first, all = FirstSegment(m_BodyInfo.SkinIndexArray.Length);
        m_BodyInfo.AngularVelocity = Without(m_BodyInfo.AngularVelocity);
        m_BodyInfo.FrameInterval = Without(m_BodyInfo.FrameInterval);
        m_BodyInfo.FrameNumber = Without(m_BodyInfo.FrameNumber);
        m_BodyInfo.SkinHighArray = Without(m_BodyInfo.SkinHighArray);
        ArrayUtility.RemoveAt(ref m_BodyInfo.SkinIndexArray, index);
        ArrayUtility.RemoveAt(ref m_BodyInfo.SkinCountArray, index);
        Draw();

        // A shorter list repeats, and says the same of what is left.
        T[] Without<T>(T[] segments) => segments.Length == all ? [.. segments[..first], .. segments[(first + count)..]] : segments;
    }

    /// <summary>Where an entry begins in the columns that count by segments.</summary>
    int FirstSegment(int entry) => m_BodyInfo.SkinCountArray.Take(entry).Sum();

    void Draw()
    {
        BodyInfo body = m_BodyInfo;
        m_SlitherPreview.SetSkinInfo(m_SkinInfo, m_PreviewSlitherTime);
        m_Atlas.Value = $"图集 AtlasId：{body.AtlasId}";
        m_Nodes.Fill(m_Node, body.SkinIndexArray.Index(), (row, node) =>
        {
            int i = node.Index, segment = FirstSegment(i);
            row.m_OnDeleteCallBack = Delete;
            row.SetInfo(i, node.Item, body.SkinCountArray.ElementAtOrDefault(i), At(body.AngularVelocity), At(body.FrameInterval),
                At(body.FrameNumber), At(body.SkinHighArray));

            // A column shorter than the pattern wraps around: with 2 values, segment 3 takes the
            // one at place 1. An empty column gives the default.
            T? At<T>(T[] segments) => segments.Length > 0 ? segments[segment % segments.Length] : default;
        });
    }
}

/// <summary>One entry of a pattern.</summary>
public class SnakeSkinMakerNobeItem : Component
{
    public Text m_SkinIndex, m_SkinCount, m_RotateSpeed, m_FrameInterval, m_FrameNumber, m_SkinHigh;

    [NonSerialized] public IntCallback? m_OnDeleteCallBack;
    int m_Index;

    public void SetInfo(int index, int skinIndex, int count, float rotateSpeed, float frameInterval, float frameNumber, int skinHidh)
    {
        // Kept for the delete button. Draw fills the rows again after each deletion, which renews
        // the places of the entries that moved up.
        m_Index = index;
        m_SkinIndex.Value = $"{skinIndex}";
        m_SkinCount.Value = $"{count}";
        m_SkinHigh.Value = skinHidh == 1 ? "是" : "否";
        (m_RotateSpeed.Value, m_FrameInterval.Value, m_FrameNumber.Value) = ($"{rotateSpeed}", $"{frameInterval}", $"{frameNumber}");
    }

    public void OnDeleteClicked() => m_OnDeleteCallBack?.Invoke(m_Index);
}
