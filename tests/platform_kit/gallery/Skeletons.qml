import Palindorvex.PlatformKit

PlatformSetupFlowLoading { }
