namespace Game;

/// <summary>A room of the jackpot: who may enter, what it costs and what is played for. It lights up under the pointer.</summary>
public class RoomItem : Component, IPointerEnter, IPointerExit
{
    public Text m_RoomName, m_EnterConditionTxt, m_BaseScoreTxt;
    public Text? m_TicketTxt;

    /// <summary>Both by the room's quality.</summary>
    public UIStateImage m_Bg, m_Picture;
    public SceneObject m_Effect;

    public static string GetEnterConditionTips(JackpotRoomInfo room) => room.MaxSugarBean != 0
        ? $"{StringUtility.FormatAmount(room.MinSugarBean)}-{StringUtility.FormatAmount(room.MaxSugarBean)}"
        : StringUtility.Format(Localization.AboveFormat, StringUtility.FormatAmount(room.MinSugarBean));

    public void SetInfo(JackpotRoomInfo room)
    {
        (m_RoomName.Value, m_EnterConditionTxt.Value, m_BaseScoreTxt.Value) = (room.RoomName, GetEnterConditionTips(room), $"{room.BaseScore}");
        m_TicketTxt?.Value = StringUtility.FormatAmount(room.Ticket);
        m_Bg.State = m_Picture.State = room.Quality - 1;
    }

    public void OnPointerEnter(PointerEvent pointer) => m_Effect.SetActive(true);
    public void OnPointerExit(PointerEvent pointer) => m_Effect.SetActive(false);

    protected override void OnEnabled() => m_Effect.SetActive(false);
}
