using Game;

namespace SnakeEditor;

/// <summary>Edits a copy of one skin, its head or one of its bodies, beside a snake that wears it.</summary>
public class SkinEditPage : UIEventListener, IUnsavedWork, IExample
{
    public enum Panel { HeadPanel, BodyPanel }

    public SlitherPreviewEditor m_SlitherPreview;
    public SceneObject mTypeSelector;
    public EditorTile m_Tile;
    public HeadEditPanel mHeadEditPanel;
    public BodyEditPanel mBodyEditPanel;
    public UIState<Panel> mPanelSt;

    SnakeConfigData mSnakeEditorConfig = new();
    int mIndex;
    float m_PreviewSlitherTime;

    public SkinEditInfo mEditInfo { get; private set; } = SkinEditInfo.New(0, "");

    /// <summary>An entry of the neck or the hem isn't in the skin before its panel is confirmed.</summary>
    public bool HasUnsavedWork => OpenPanel is BodyPartEditPanel || !EditorDataManager.AreAlike(mEditInfo.Copy(), mSnakeEditorConfig.skins[mIndex].Copy());
    public string LeaveQuestion => "放弃对这个皮肤的修改？";

    /// <summary>What is saved, what waits in the series for that, and what is being edited.</summary>
    public IEnumerable<SkinEditInfo> AllSkins => [.. EditorDataManager.Inst.mDatas.SelectMany(static series => series.skins), .. mSnakeEditorConfig.skins, mEditInfo];

    BodyDetailPanel? OpenPanel => Owner.GetBelow<BodyDetailPanel>();

    IEnumerable<ExampleState> IExample.States =>
    [
        new("body", () => OnSelectBody(1)),
        new("node", () => { OnSelectBody(1); mBodyEditPanel.SkinPartEdit(BodyEditPanel.BodyType.Body, 0); }),
        new("tail", () => { OnSelectBody(1); mBodyEditPanel.OnTailButtonClick(); }),
        new("atlas", () => { OnSelectBody(1); mBodyEditPanel.OnMaterialClick(); }),
    ];

    public void Init(SnakeConfigData series, int index)
    {
        (mSnakeEditorConfig, mIndex) = (series, index);
        ShowSaved();
    }

    /// <summary>What is seen goes into the series, which is saved when it is left.</summary>
    public void Save()
    {
        OpenPanel?.OnSureClick();
        mSnakeEditorConfig.skins[mIndex] = mEditInfo.Copy();
        DeskTool.Tip("已放入系列，退出系列时保存");
    }

    public void Reset() => GiveUp(ShowSaved);

    /// <summary>An open panel closes first; and edits that aren't saved are lost only when the player says so.</summary>
    public void GoBack()
    {
        if (OpenPanel is { } panel) panel.OnCloseClick();
        else GiveUp(static () => UILobby.Current?.GoBack());
    }

    public void OnHeadSelect()
    {
        OpenPanel?.OnSureClick();
        mPanelSt.State = Panel.HeadPanel;
        mHeadEditPanel.SetInfo(mEditInfo.head, OnDataChanged);
        Draw();
    }

    /// <summary>Counted from 1.</summary>
    public void OnSelectBody(int index)
    {
        OpenPanel?.OnSureClick();
        (mPanelSt.State, mEditInfo.currentSelectBodyIndex) = (Panel.BodyPanel, index - 1);
        mBodyEditPanel.SetInfo(mEditInfo.bodys[index - 1].body, OnDataChanged);
        Draw();
    }

    public void OnDataChanged() => this.DrawSoon(Draw);

    void IExample.ShowExample() => Init(new SnakeConfigData { skins = [SkinEditInfo.New(1, "皮肤1")] }, 0);

    protected override void OnFrame() => m_SlitherPreview.UpdateBody(m_PreviewSlitherTime += Clock.Delta);

    void GiveUp(VoidCallback next)
    {
        if (HasUnsavedWork) DeskTool.Ask(LeaveQuestion, next);
        else next();
    }

    void ShowSaved()
    {
        mEditInfo = mSnakeEditorConfig.skins[mIndex].Copy();
        OnHeadSelect();
    }

    void AddBody()
    {
        mEditInfo.bodys.Add(BodyEditorInfo.New(mEditInfo.bodys.Count + 1));
        OnSelectBody(mEditInfo.bodys.Count);
    }

    void Draw()
    {
        m_SlitherPreview.SetSkinInfo(mEditInfo, m_PreviewSlitherTime);
        EditorTile.Fill(mTypeSelector, m_Tile,
        [
            new(OnHeadSelect, Caption: "头", Chosen: mPanelSt.State == Panel.HeadPanel),
            .. mEditInfo.bodys.Select((body, i) =>
                new EditorTile.Entry(() => OnSelectBody(i + 1), Caption: body.bodyName, Chosen: mPanelSt.State == Panel.BodyPanel && i == mEditInfo.currentSelectBodyIndex)),
        ], AddBody);
    }
}
