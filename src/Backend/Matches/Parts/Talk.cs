using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Passes on what clients say and show to each other, always under the sender's true name. Every match has it.</summary>
sealed class Talk : MatchPart
{
    const int c_LongestVoice = 10;

    /// <summary>Seconds that a speaker has beyond those for recording and for being listened to, and that a clip needs to start.</summary>
    const float c_SpareSeconds = 5, c_Start = 1;

    /// <summary>Seconds until the first invented player hums into the microphone, and from one to the next.</summary>
    const float c_FirstTune = 40, c_TunePause = 300;

    /// <summary>One speaks at a time; 0 is nobody. An invented player has no client.</summary>
    uint m_SpeakerID;
    Viewer? m_Speaker;
    float m_SpeechEnd, m_NextTune = c_FirstTune;
    int m_SpokenBytes;

    /// <summary>Whose link was away may have missed that somebody began to speak, or has finished.</summary>
    public override void Welcome(Viewer viewer) => viewer.Send(new RpcVoiceChatStatus { roldID = m_SpeakerID });

    public override void Command(Viewer from, CmdOrRpc command)
    {
        switch (command)
        {
            case CmdCustomInfo info when from.Seat != null && Json.TryRead<ClothAction>(info.szContent) is { } action:
                action.roleID = from.RoleID;
                Match.Broadcast(new RpcCustomInfo { szContent = Json.Write(action) }, except: from);
                break;
            case CmdUseVoiceChat wish:
                from.HearsVoices = wish.use;
                break;
            case CmdWantVoiceChat wish:
                from.Send(new RpcWantVoiceChat { isAllow = m_SpeakerID == 0 });
                if (m_SpeakerID == 0) GiveFloor(VoiceID(from), from, 2 * Math.Clamp(wish.durationSec, 0, c_LongestVoice) + c_SpareSeconds);
                break;
            case CmdVoiceChat { data.Length: <= InGameVoiceChatUI.MAX_VOICE_FRAG_LEN } voice when from == m_Speaker && m_SpokenBytes <= VoiceData.MostBytes:
                PassOn(voice);
                break;
            case CmdEndVoiceChat when from == m_Speaker:
                GiveFloor(0);
                break;
        }
    }

    public override void Tick()
    {
        if (m_SpeakerID != 0 && (Match.Time > m_SpeechEnd || m_Speaker is { IsLinked: false })) GiveFloor(0);
        if (Match.Time < m_NextTune) return;
        m_NextTune = Match.Time + c_TunePause;
        if (m_SpeakerID == 0 && Match.Viewers.FirstOrDefault(static viewer => viewer.IsWatching) is { } listener) Hum(listener.Followed);
    }

    /// <summary>The nearest who has a voice, so that it may be somebody in view; in a team match a mate, who sends a message from the storage.</summary>
    void Hum(Seat listener)
    {
        bool sendsMessage = Match.Mode.PlayMode is GamePlayMode.TEAM or GamePlayMode.UNIONMATCH;
        Seat? singer = Match.Seats.Where(seat => seat is { Kind: SeatKind.Bot, Snake: not null } && BotVoices.Has(seat.ID)
            && (!sendsMessage || seat.Team == listener.Team)).MinBy(seat => Vector2.DistanceSquared(seat.Life!.head, listener.Life?.head ?? default));
        if (singer == null) return;
        (uint id, int seconds) = (singer.ID, BotVoices.Seconds(singer.ID));
        GiveFloor(id, seconds: seconds + c_Start);
        IEnumerable<CmdVoiceChat> pieces = !sendsMessage ? InGameVoiceChatUI.Split(id, BotVoices.Clip(id))
            : [new() { data = InGameVoiceMessageUI.EncodeVoiceMessageData(seconds, BotVoices.Message + id) }, new() { seq = 1, end = true, data = [0] }];
        foreach (CmdVoiceChat piece in pieces) PassOn(piece);
    }

    /// <summary>Who has voices switched off only learns that there was one.</summary>
    void PassOn(CmdVoiceChat voice)
    {
        m_SpokenBytes += voice.data.Length;
        foreach (Viewer listener in Match.Viewers)
            if (listener != m_Speaker && listener.IsWatching && (listener.HearsVoices || voice.end))
                listener.Send(new RpcVoiceData { id = m_SpeakerID, seq = voice.seq, end = voice.end, data = listener.HearsVoices ? voice.data : [] });
    }

    void GiveFloor(uint speakerID, Viewer? speaker = null, float seconds = 0)
    {
        m_SpeakerID = speakerID;
        m_Speaker = speaker;
        m_SpeechEnd = Match.Time + seconds;
        m_SpokenBytes = 0;
        Match.Broadcast(new RpcVoiceChatStatus { roldID = speakerID });
    }

    /// <summary>All who only watch share one.</summary>
    static uint VoiceID(Viewer speaker) => speaker.Seat?.ID ?? 1;
}
