using Engine;
using Game;
using GameMessages;
using GameVoice;

namespace Tests;

/// <summary>What the chat does with a voice service, whose answers the test gives when it likes.</summary>
public class SpokenChatTests : ChatTest
{
    /// <summary>
    /// Writes real files, because the tests count them on disk, but makes no sound: playing calls
    /// playSuccess before it returns.
    /// </summary>
    sealed class SlowVoice : GameVoiceService, IGameVoiceMessageService
    {
        public readonly List<Action> Uploads = [];
        public readonly List<string> Downloads = [];

        public bool initialized => true;
        public bool isPlaying => false;
        public bool isRecording => false;
        public int microphoneInputLevel => 50;
        public bool hasMicrophone => true;
        public string defaultRecordFile => "";
        public string defaultDownloadFile => "";

        public bool StartRecording(string filePath)
        {
            File.WriteAllText(filePath, "voice");
            return true;
        }

        public void FinishRecording(Action<uint>? finishSuccess) => finishSuccess?.Invoke(2);

        public void StartUploadingRecord(string filePath, Action<string, string> uploadSuccess)
        {
            // Taken before the callback is added, so the number equals its index in Uploads: the
            // first upload is clip0, and Uploads[0]() finishes it.
            string id = $"clip{Uploads.Count}";
            Uploads.Add(() => uploadSuccess(id, filePath));
        }

        public void StartTranslatingRecord(string fileID, Action<string> translateSuccess) => translateSuccess($"words-of-{fileID}");

        public void StartDownloadingRecord(string fileID, string filePath, Action<string> downloadSuccess, Action? downloadFailure)
        {
            Downloads.Add(fileID);
            StartRecording(filePath);
            downloadSuccess(filePath);
        }

        public void StartPlayingRecord(string filePath, Action playSuccess) => playSuccess();
        public void StopPlayingRecord() { }
    }

    [Fact]
    public void Each_recording_goes_out_with_its_own_id_and_a_cancelled_one_leaves_nothing()
    {
        SlowVoice voice = new SceneObject("Voice").Add<SlowVoice>();
        Scenes.Keep(voice.Owner);
        OpenChat();
        PermissionListener.Instance!.SetAudioPermissionGranted(1);
        BareLink link = JoinChannel(AddPlayer());
        RelayChatInputPane bar = Window.CurrentView.m_InputPane;
        foreach (bool cancel in new[] { false, true, false })
        {
            bar.OnRecordButtonDown();
            if (cancel) bar.OnRecordButtonSwipeUp();
            bar.OnRecordButtonUp();
            Wait(.2);
        }
        Assert.Equal(2, Directory.GetFiles(VoiceRecordingData.voiceDataPath).Length);
        // Finishing the later upload first would show up swapped ids: the channel hears clip1
        // before clip0, while the bubbles keep the order of speaking.
        voice.Uploads[1]();
        voice.Uploads[0]();
        Wait(.5);
        Assert.Equal(["clip1", "clip0"], link.Heard<RpcRelayChatChannelReceive>().Where(static line => line.isVocal).Select(static line => line.data));
        Assert.Equal(["words-of-clip0", "words-of-clip1"], Bubbles[^2..]);

        link.Send(new CmdRelayChatChannelForward { isVocal = true, length = 3, data = "theirs" });
        Wait(1);
        RelayChatMessageItem row = Window.CurrentView.Owner.GetAllBelow<RelayChatMessageItem>()[^1];
        Assert.True(row.dot!.Active);
        Choose(row.voiceIcon!);
        // Choosing the row again must not fetch the clip a second time, hence the single download
        // below.
        Choose(row.voiceIcon!);
        Assert.Equal(("theirs", false), (Assert.Single(voice.Downloads), row.dot.Active));
    }

    [Theory]
    [InlineData(.05)]
    [InlineData(1)]
    public void Who_leaves_while_speaking_is_not_heard(double heldOn)
    {
        SlowVoice voice = new SceneObject("Voice").Add<SlowVoice>();
        Scenes.Keep(voice.Owner);
        OpenChat("GuildTab");
        PermissionListener.Instance!.SetAudioPermissionGranted(1);
        Press("SwitchModeButton");
        Wait(.3);
        Point(Window.CurrentView.m_InputPane.m_RecordButton.Owner);
        Step(2);
        Device.Input.Left = true;
        Wait(1);
        Assert.Single(Directory.GetFiles(VoiceRecordingData.voiceDataPath));
        // Escape comes while the button is still down. Whether it is let go .05 or 1 second later,
        // the begun file must be gone and no upload asked for.
        Type(Key.Escape);
        Wait(heldOn);
        Device.Input.Left = false;
        Wait(.5);
        Assert.Equal((0, 0), (voice.Uploads.Count, Directory.GetFiles(VoiceRecordingData.voiceDataPath).Length));
    }
}
