/*
 * Shows a deep copy of one series on a carousel, where skins are added, removed or opened in the
 * skin page, which puts its result back into that same copy. SetInfo has to come first, as it sets
 * the place that the copy is compared with and saved to. Leaving with yes replaces that one series
 * in the stored list.
 */
using Game;

namespace SnakeEditor;

/// <summary>The skins of one series on a carousel. It works on a copy, and asks whether to keep it when it is left.</summary>
public class SkinWardrobeEditor : UIEventListener, IUnsavedWork, IExample
{
    public SlithersSliderEditor m_SlithersSlider;
    public SkinEditPage mSkinEditPage;
    public Text m_Name;

    /// <summary>
    /// m_Named is the carousel index whose name was last shown. OnLateFrame compares it with the
    /// current one, so the text is set only when the selection has moved.
    /// </summary>
    int mSkinSerialID = -1, m_Named;

    public SnakeConfigData mConfig { get; private set; } = new();

    public bool HasUnsavedWork => !EditorDataManager.AreAlike(mConfig, EditorDataManager.Inst.mDatas[mSkinSerialID]);
    public string LeaveQuestion => "放弃对这个系列的修改？";

    SkinEditInfo? Selected => mConfig.skins.ElementAtOrDefault(m_SlithersSlider.SelectedIndex);

    public void SetInfo(int index)
    {
        (mSkinSerialID, mConfig) = (index, EditorDataManager.Inst.mDatas[index].Copy());
        RefreshSlitherSliderInfo();
    }

    public void RefreshSlitherSliderInfo()
    {
        m_SlithersSlider.SetEditInfo(mConfig);
        ShowName();
    }

    /// <summary>
    /// The skin page replaces the skin's object in the list when it saves, so the carousel and the
    /// name are taken from the list again.
    /// </summary>
    public override void OnComeBackUI() => RefreshSlitherSliderInfo();

    public void GotoEdit()
    {
        int index = m_SlithersSlider.SelectedIndex;
        if (Selected != null) UILobby.Show<SkinEditPage>(mSkinEditPage.Owner)?.Init(mConfig, index);
    }

    public void AddSlither()
    {
        mConfig.skins.Add(mConfig.GenNewSkinEditInfo());
        RefreshSlitherSliderInfo();
        m_SlithersSlider.MoveTo(mConfig.skins.Count - 1);
    }

    public void RemoveSlither()
    {
        // The skin is captured before the question, so the one that was named is removed even if
        // the carousel has moved since.
        if (Selected is { } skin) DeskTool.Ask($"删除“{skin.skinName}”？", () =>
        {
            mConfig.skins.Remove(skin);
            RefreshSlitherSliderInfo();
        });
        else DeskTool.Tip($"数据异常，删除id超过边界:{m_SlithersSlider.SelectedIndex} 总数:{mConfig.skins.Count}");
    }

    public void AskToLeave() => UILobby.Current?.ShowMessageBoxYesNo("是否保存", "确认", "不保存", "退出编辑", SaveAndLeave, Discard, true);

    void IExample.ShowExample() => SetInfo(0);

    protected override void OnLateFrame()
    {
        if (m_Named != m_SlithersSlider.SelectedIndex) ShowName();
    }

    void ShowName() => (m_Named, m_Name.Value) = (m_SlithersSlider.SelectedIndex, Selected?.skinName ?? "");

    void SaveAndLeave()
    {
        // The manager keeps the list it is given, so it gets a copy that later edits here can't
        // reach. When the write fails, the page stays open with the work in it.
        if (EditorDataManager.Inst.WriteAllDatas([.. EditorDataManager.Inst.mDatas.Select((series, i) => i == mSkinSerialID ? mConfig.Copy() : series)]))
            Leave();
    }

    /// <summary>Escape, the cross and a click beside the box all count as its no, which alone must not cost the work.</summary>
    void Discard()
    {
        if (HasUnsavedWork) DeskTool.Ask(LeaveQuestion, Leave);
        else Leave();
    }

    static void Leave() => UILobby.Current?.GoBack();
}
