/*
 * Keeps a skin id and a pendant id and redraws the snake, icon, fields and dropdown from them.
 * Typed text, the dropdown and the editor's signal all change the ids first and then ask for
 * UpdateContent, which writes the ids in use back into the controls. Trial hands the same two ids
 * to a match.
 */
namespace Game;

/// <summary>A snake that wears the pendant as the table has it right now, and the way into a trial match with it.</summary>
public class MakerHangWidgePreview : Component
{
    public SlitherPreview m_SlitherPreview;
    public InputField m_InputSkin, m_InputHangWidge;
    public Dropdown m_HangWidgeDL;
    public Image m_Icon;

    float m_PreviewAnimatingTime;

    public int SkinID { get; private set; } = 10103;
    public int HangWidgetID { get; private set; }

    /// <summary>A name without a drawing shows nothing.</summary>
    public static void ShowIcon(Image image, string? name)
    {
        image.Enabled = name != null && Sprites.Has(name);
        if (image.Enabled) image.Sprite = Sprites.Find(name!);
    }

    /// <summary>
    /// An unknown skin changes nothing, and the redraw puts the current id back into the field.
    /// </summary>
    public void InputSkinChange()
    {
        if (int.TryParse(m_InputSkin.Value, out int id) && LocalResources.SkinTable.Find(id) != null) SkinID = id;
        this.DrawSoon(UpdateContent);
    }

    /// <summary>
    /// Text that is no number keeps the current pendant, while a number without a row takes it off:
    /// with 7 worn, "abc" leaves 7 and an unknown id gives 0.
    /// </summary>
    public void InputHangWidgeChange() => OnEditParamChanged(int.TryParse(m_InputHangWidge.Value, out int id) ? id : HangWidgetID);
    /// <summary>
    /// The options are filled in table order, so the index is the row's position; one outside the
    /// table gives 0.
    /// </summary>
    public void HangWidgeDLchange(int index) => OnEditParamChanged(LocalResources.HangWidgetTable.ElementAtOrDefault(index)?.Id ?? 0);

    public void OnEditParamChanged(int hwID)
    {
        HangWidgetID = LocalResources.HangWidgetTable.Find(hwID) == null ? 0 : hwID;
        this.DrawSoon(UpdateContent);
    }

    public void Trial()
    {
        InGameSceneSP.m_EditorSkinId = (uint)SkinID;
        EnterMainGame.Inst?.StartTrial("Editor", new GameRuntimeSP.TrialInfo { relation = new() { pendantID = HangWidgetID, skinID = SkinID } });
    }

    protected override void OnCreated() => HangWidgeMaker.OnEditParamChanged.Add(OnEditParamChanged, this);
    protected override void OnStart() => this.DrawSoon(UpdateContent);
    /// <summary>
    /// The running time is kept in a field, so a redraw passes it on to SetSkinID instead of
    /// starting from zero.
    /// </summary>
    protected override void OnFrame() => m_SlitherPreview.UpdateBody(m_PreviewAnimatingTime += Clock.Delta);

    void UpdateContent()
    {
        m_SlitherPreview.SetSkinID(SkinID, m_PreviewAnimatingTime, 0, 0, 0);
        // Taken off first, it is built anew from its row.
        m_SlitherPreview.SlitherBody.SetHangWidget(0);
        m_SlitherPreview.SlitherBody.SetHangWidget(HangWidgetID);
        ShowIcon(m_Icon, LocalResources.HangWidgetTable.Find(HangWidgetID)?.Icon);
        m_InputSkin.SetSilently($"{SkinID}");
        m_InputHangWidge.SetSilently($"{HangWidgetID}");
        m_HangWidgeDL.SetOptions(LocalResources.HangWidgetTable.Select(static row => row.Name));
        m_HangWidgeDL.SetSilently(LocalResources.HangWidgetTable.FindIndex(row => row.Id == HangWidgetID));
    }
}
